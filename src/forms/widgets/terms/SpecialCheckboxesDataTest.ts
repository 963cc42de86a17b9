/** The test locators of the terms checkboxes. */
export enum SpecialCheckboxesDataTest {
  /**
   * Tests find elements by these texts, so changing one also means changing each place that writes
   * it out.
   */
  AcceptTermsElement = 'accept-terms-element',
  AcceptTermsExpandToggle = 'accept-terms-expand-toggle',
  AcceptTermsText = 'accept-terms-text',
  AcceptTermsCheckbox = 'accept-terms-checkbox',
  AcceptTermsLinkToAgreement = 'accept-terms-link-to-agreement',
  AcceptTermsError = 'accept-terms-error',
  AcceptTermsLinkToExtraAgreement = 'accept-terms-link-to-extra-agreement',
  AcceptTermsLinkToOffer = 'accept-terms-link-to-offer',
  AcceptTermsLinkToExtraOffer = 'accept-terms-link-to-extra-offer',
  /**
   * A separate set, so that this checkbox can be told from the general one.
   */
  AcceptFlexepinTermsElement = 'accept-flexepin-terms-element',
  AcceptFlexepinTermsCheckbox = 'accept-flexepin-terms-checkbox',
  AcceptFlexepinTermsText = 'accept-flexepin-terms-text',
  /**
   * The text has no `expand`, unlike the member's name, so use the member rather than building the
   * text from it.
   */
  AcceptFlexepinTermsExpandToggle = 'accept-flexepin-terms-toggle',
}

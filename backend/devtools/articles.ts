/**
 * Maps one article key to an HTML fragment that holds sample content.
 */
export default {
  TOVU_TEST_CMS_CONTENT: `
    <section>
      <h2>Test content</h2>
      <p>A paragraph with a <a href="/rules">link</a>, and a list:</p>
      <ul>
        <li>The first item.</li>
        <li>The second item.</li>
      </ul>
    </section>`,
}

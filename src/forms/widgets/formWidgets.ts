/*
 * Maps control types to the components that draw them, in two frozen tables. The first holds ready
 * components, imported statically; the second holds functions that import a widget when called. No
 * type stands in both. A type in neither, such as `BonusCode`, needs a widget from elsewhere.
 */
import type { Component } from 'vue'
import { FormControlType } from '@/forms/schema/FormControlType'
import type { ComponentLoader } from '@/routing/lazy/importComponent'
import { FormCheckbox } from './choice/checkboxWidgets'
import { FormPhoneInput } from './contact/FormPhoneInput'
import { FormPassword } from './text/FormPassword'
import { FormEmail, FormSuggestEmail, FormText } from './text/textWidgets'

/**
 * Partial, so a lookup may give undefined and the caller has to handle that. `Widget` is the
 * component itself in one table and its loader in the other.
 */
export type FormWidgetMap<Widget = Component> = Readonly<Partial<Record<FormControlType, Widget>>>

/** The widgets of signing in, which come with the form itself. A screen adds its own through the form's slots. */
export const formWidgets: FormWidgetMap = Object.freeze({
  [FormControlType.Text]: FormText,
  [FormControlType.Email]: FormEmail,
  [FormControlType.SuggestEmail]: FormSuggestEmail,
  [FormControlType.Password]: FormPassword,
  [FormControlType.Phone]: FormPhoneInput,
  [FormControlType.Checkbox]: FormCheckbox,
})

/** The widgets that are loaded only for a form whose UI schema names them. */
export const formWidgetLoaders: FormWidgetMap<ComponentLoader> = Object.freeze({
  // Resolves to the whole module, so the widget has to be its default export.
  [FormControlType.MultilineTextInput]: () => import('./text/FormMultilineTextInput'),
  [FormControlType.Date]: () => import('./text/FormDate'),
  [FormControlType.CurrencyInput]: () => import('./text/FormCurrencyInput'),
  [FormControlType.CPFNumber]: () => import('./text/FormCPFNumber'),
  [FormControlType.SmsCode]: () => import('./text/FormSmsCode'),
  [FormControlType.PieTimerInput]: () => import('./text/FormPieTimerInput'),
  [FormControlType.Switch]: () => import('./choice/FormSwitch'),
  // The three select widgets are named exports of one module, so each loader picks its own out of
  // it. The module is evaluated once, however many of them are used.
  [FormControlType.Select]: async () => (await import('./choice/selectWidgets')).FormSingleSelect,
  [FormControlType.SelectWithSearch]: async () => (await import('./choice/selectWidgets')).FormSelectWithSearch,
  [FormControlType.CurrencySelect]: async () => (await import('./choice/selectWidgets')).FormCurrencySelect,
  [FormControlType.DropListSelect]: () => import('./choice/FormDropListSelect'),
  [FormControlType.AutocompleteAddress]: () => import('./contact/FormAutocompleteAddress'),
  // The file widgets each have a module with a default export, so the plain import is enough.
  [FormControlType.FileSingle]: () => import('./files/FormFileSingleInput'),
  [FormControlType.FileMultiple]: () => import('./files/FormFileMultipleInput'),
  [FormControlType.FileDragAndDrop]: () => import('./files/FormFileDragAndDropInput'),
  [FormControlType.PhotoInput]: () => import('./files/FormPhotoInput'),
})

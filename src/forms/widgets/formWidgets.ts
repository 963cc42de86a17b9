import type { Component } from 'vue'
import { FormControlType } from '@/forms/schema/FormControlType'
import { getAsyncComponent } from '@/routing/lazy/getAsyncComponent'
import { FormCheckbox, FormSwitch } from './choice/checkboxWidgets'
import { FormCurrencySelect, FormSelectWithSearch, FormSingleSelect } from './choice/selectWidgets'
import { FormPhoneInput } from './contact/FormPhoneInput'
import { FormCPFNumber } from './text/FormCPFNumber'
import { FormPassword } from './text/FormPassword'
import { FormSmsCode } from './text/FormSmsCode'
import {
  FormCurrencyInput,
  FormDate,
  FormEmail,
  FormMultilineTextInput,
  FormSuggestEmail,
  FormText,
} from './text/textWidgets'

export type FormWidgetMap = Readonly<Partial<Record<FormControlType, Component>>>

/** The widgets that every form has. A screen adds others through the form's slots. */
export const formWidgets: FormWidgetMap = Object.freeze({
  [FormControlType.Text]: FormText,
  [FormControlType.Email]: FormEmail,
  [FormControlType.SuggestEmail]: FormSuggestEmail,
  [FormControlType.Password]: FormPassword,
  [FormControlType.MultilineTextInput]: FormMultilineTextInput,
  [FormControlType.Date]: FormDate,
  [FormControlType.CurrencyInput]: FormCurrencyInput,
  [FormControlType.SmsCode]: FormSmsCode,
  [FormControlType.CPFNumber]: FormCPFNumber,
  [FormControlType.Checkbox]: FormCheckbox,
  [FormControlType.Switch]: FormSwitch,
  [FormControlType.Phone]: FormPhoneInput,
  [FormControlType.Select]: FormSingleSelect,
  [FormControlType.SelectWithSearch]: FormSelectWithSearch,
  [FormControlType.CurrencySelect]: FormCurrencySelect,
  [FormControlType.DropListSelect]: getAsyncComponent(() => import('./choice/FormDropListSelect')),
  [FormControlType.AutocompleteAddress]: getAsyncComponent(() => import('./contact/FormAutocompleteAddress')),
  [FormControlType.FileSingle]: getAsyncComponent(() => import('./files/FormFileSingleInput')),
  [FormControlType.FileMultiple]: getAsyncComponent(() => import('./files/FormFileMultipleInput')),
  [FormControlType.FileDragAndDrop]: getAsyncComponent(() => import('./files/FormFileDragAndDropInput')),
  [FormControlType.PhotoInput]: getAsyncComponent(() => import('./files/FormPhotoInput')),
  [FormControlType.PieTimerInput]: getAsyncComponent(() => import('./text/FormPieTimerInput')),
})

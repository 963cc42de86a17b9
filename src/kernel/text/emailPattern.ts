/** The `pattern` of e-mail fields. */
export const emailPattern =
  "^(?!.*(?:\\.\\.|''))[a-zA-Z0-9!#$%&*+/=?^_`{|}~-][a-zA-Z0-9!#$%&'*+/=?^_`.{|}~-]*@[a-zA-Z0-9-]+(?:\\.[a-zA-Z0-9-]+)+$"

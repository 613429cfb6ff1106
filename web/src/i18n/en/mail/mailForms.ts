export const mailForms = {}

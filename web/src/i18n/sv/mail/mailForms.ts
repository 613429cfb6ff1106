import type { mailForms as mailFormsEn } from '../../en/mail/mailForms.ts'

export const mailForms: Record<keyof typeof mailFormsEn, string> = {}

import type { mailDomain as mailDomainEn } from '../../en/mail/mailDomain.ts'

export const mailDomain: Record<keyof typeof mailDomainEn, string> = {}

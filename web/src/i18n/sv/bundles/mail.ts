export { MAIL_MESSAGES_SV as mail } from '../mail/messages.ts'
export * from '../mail/newMail.ts'

export { MAIL_MESSAGES_EN as mail } from '../mail/messages.ts'
export * from '../mail/newMail.ts'

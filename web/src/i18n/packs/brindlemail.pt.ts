export { MAIL_MESSAGES_PT as default } from '../pt/mail/messages.ts'

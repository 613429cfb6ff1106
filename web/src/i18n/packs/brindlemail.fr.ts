export { MAIL_MESSAGES_FR as default } from '../fr/mail/messages.ts'

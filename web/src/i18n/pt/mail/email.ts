/*
 * Supplies the Portuguese texts for setting up the sender of a workspace's mail: field labels,
 * hints, status words and the notes around saving. It is a constant map from key to string, with
 * its type taken from the English object through a type-only import, so the English texts are not
 * loaded at run time by this module. Placeholders such as {from} and {reason} stay in the strings
 * as plain text for whoever displays them to fill.
 */
import type { email as emailEn } from '../../en/mail/email.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Placeholder names must survive translation letter for letter, because only the words around them
 * are language. The handle hint spells out a rule in prose: 3 to 30 characters from a to z, digits
 * or hyphens, so "loja-sol" with 8 characters fits, while "ola" with an accent or a dot would not.
 * If the accepted range changes, this sentence has to change with it. The key
 * emailSettings.subtitle also stands in emailSettings.ts with the same wording, so edit both
 * together to keep them equal.
 */
export const email: LanguagePackTexts<typeof emailEn> = {
  'emailSettings.subtitle': 'O remetente dos seus e-mails e seus formulários de cadastro.',
  'email.title': 'Remetente',
  'email.text':
    'Aqui você define de quem vêm seus e-mails. Cada um mostra o nome e o endereço postal da sua empresa, para as pessoas saberem quem está escrevendo.',
  'email.companyName': 'Nome da empresa',
  'email.fromName': 'Nome do remetente',
  'email.fromNameHint': 'O nome que as pessoas veem na caixa de entrada.',
  'email.postalAddress': 'Endereço postal',
  'email.postalAddressHint': 'Aparece no fim de cada e-mail.',
  'email.handle': 'Endereço de envio',
  'email.handleHint': 'De 3 a 30 letras minúsculas (de a a z), números ou hifens.',
  'email.replyTo': 'As respostas vão para',
  'email.replyToHint': 'O endereço em que você lê o que as pessoas respondem.',
  'email.save': 'Salvar remetente',
  'email.saved': 'Salvo. Seus e-mails saem de {from}.',
  'email.from': 'Enviado de {from}',
  'email.notSetUp': 'Nenhum remetente salvo ainda. Preencha todos os campos, e você já pode enviar e-mails.',
  'email.status.none': 'Não configurado',
  'email.status.active': 'Pronto para enviar',
  'email.status.review': 'Em revisão',
  'email.status.suspended': 'Suspenso',
  'email.statusReason': 'Motivo: {reason}',
  'email.ownerOnly': 'Só o dono deste espaço de trabalho pode mudar o remetente.',
  'email.sandbox': 'Seus e-mails são entregues pelo Amazon SES.',
}

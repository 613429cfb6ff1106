/*
 * Holds the Portuguese texts for the list of mails, the first-run checklist and the status words
 * of a mail. messages.ts spreads this map into the combined one, which is why every key carries
 * its full prefix instead of relying on the group name.
 */
import type { campaigns as campaignsEn } from '../../../en/mail/messages/campaigns.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * The status words are masculine to agree with "e-mail", so they cannot be reused unchanged for a
 * feminine noun such as "importação". Not everything under mail.status is a state: segment is a
 * label with a {name} to fill, and pausedHelp is a full explanation that people already reached
 * are unaffected. The failed state is worded as "Não enviado", telling the reader the result
 * rather than naming an error. The imported text also promises a usual wait of up to one working
 * day.
 */
export const campaigns: LanguagePackTexts<typeof campaignsEn> = {
  'mail.campaigns.title': 'E-mail',
  'mail.campaigns.subtitle': 'Seus rascunhos e os e-mails que você enviou.',
  'mail.campaigns.new': 'Novo e-mail',
  'mail.campaigns.emptyTitle': 'Nenhum e-mail ainda',
  'mail.campaigns.emptyText': 'Comece com um modelo, um e-mail anterior ou uma página em branco.',
  'mail.campaigns.open': 'Abrir',
  'mail.campaigns.delete': 'Excluir rascunho',
  'mail.campaigns.deleteConfirm': 'Excluir este rascunho? Isso não pode ser desfeito.',
  'mail.firstRun.title': 'Prepare-se para enviar',
  'mail.firstRun.sender': 'Adicione as configurações do remetente',
  'mail.firstRun.brand': 'Pegue o logo e as cores do seu site',
  'mail.firstRun.contacts': 'Tenha um contato que aceite receber e-mails',
  'mail.firstRun.imported':
    'Alguém já disse sim e poderá receber e-mails quando o Brindlemark tiver conferido sua importação, em geral em até um dia útil.',
  'mail.firstRun.go': 'Ir',
  'mail.firstRun.createFirst': 'Crie seu primeiro e-mail',
  'mail.firstRun.createFirstCta': 'Criar meu primeiro e-mail',
  'mail.status.draft': 'Rascunho',
  'mail.status.scheduled': 'Agendado',
  'mail.status.review': 'Aguardando o Brindlemark',
  'mail.status.preparing': 'Preparando',
  'mail.status.sending': 'Enviando',
  'mail.status.paused': 'Pausado',
  'mail.status.sent': 'Enviado',
  'mail.status.cancelled': 'Cancelado',
  'mail.status.failed': 'Não enviado',
  'mail.status.segment': 'Grupo: {name}',
  'mail.status.pausedHelp': 'Ninguém mais recebe até isto ser resolvido. Para quem já recebeu, nada muda.',
}

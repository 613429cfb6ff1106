/*
 * Contains the Portuguese messages shown for a suspended workspace: a banner that explains the
 * state, and shorter refusals for blocked actions.
 */
import type { suspended as suspendedEn } from '../../en/workspaces/suspended.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The two refusals differ in scope: one covers scheduling posts and turning on automations, the
 * other publishing right now. The banner also lists what still works, such as editing drafts and
 * exporting.
 */
export const suspended: LanguagePackTexts<typeof suspendedEn> = {
  'suspended.banner':
    'Este espaço de trabalho está suspenso. Nada é publicado nem enviado a partir dele: nem posts, nem mensagens, nem automações, nem e-mails, e a API está fechada. Você ainda pode ler tudo, editar rascunhos, exportar e excluir.',
  'suspended.learnMore': 'O que isso significa',
  'suspended.blocked':
    'Este espaço de trabalho está suspenso, por isso não dá para agendar posts nem ativar automações.',
  'suspended.publishBlocked':
    'Este espaço de trabalho está suspenso, por isso nada pode ser publicado agora.',
}

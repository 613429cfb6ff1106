/*
 * Contains the Portuguese texts for the inbox settings: the pause after a team reply, closing
 * one's own conversations, saved replies, tags, contact fields and notifications. It is one flat
 * object typed against the English pack, and it repeats the chatSettings subtitle alongside its
 * own settings keys.
 */
import type { inboxSettings as inboxSettingsEn } from '../../en/inbox/inboxSettings.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The {name} slot has two roles here. In deleteConfirm it stands for the item about to be deleted,
 * while replyHint talks about the token itself, so readers need to see {name} there literally. The
 * last part of a colour or type key is an identifier, not a word to translate: slate is shown as
 * Cinza, amber as Amarelo and boolean as "Sim ou não". "Fechadas: {n}" puts the number after the
 * label, so it reads correctly for 1 as well as for 12 without a separate singular.
 */
export const inboxSettings: LanguagePackTexts<typeof inboxSettingsEn> = {
  'chatSettings.subtitle': 'Respostas salvas, tags, campos de contato e a pausa depois que você responde.',
  'settings.tab.inbox': 'Caixa de entrada',
  'settings.inbox.pause': 'Pausar a automação depois que você responde',
  'settings.inbox.pauseHint':
    'Quando alguém da equipe responde em uma conversa, a automação espera este tempo nela. Assim, duas vozes nunca falam ao mesmo tempo.',
  'settings.inbox.pauseOff': 'Sem pausa',
  'settings.inbox.minutes': '{n} minutos',
  'settings.inbox.closeMine': 'Fechar todas as minhas conversas',
  'settings.inbox.closedCount': 'Fechadas: {n}',
  'settings.inbox.deleteConfirm':
    'Excluir "{name}"? Isso some para todo mundo no espaço de trabalho. Suas conversas e seus contatos continuam.',
  'settings.inbox.savedReplies': 'Respostas salvas',
  'settings.inbox.replyTitle': 'Título',
  'settings.inbox.replyText': 'Resposta',
  'settings.inbox.replyHint': '{name} é substituído pelo primeiro nome da pessoa.',
  'settings.inbox.fillIn': 'Preencher:',
  'settings.inbox.addReply': 'Adicionar resposta',
  'settings.inbox.tags': 'Tags',
  'settings.inbox.tagName': 'Tag',
  'settings.inbox.tagFolder': 'Pasta (opcional)',
  'settings.inbox.tagColor': 'Cor',
  'settings.inbox.color.slate': 'Cinza',
  'settings.inbox.color.blue': 'Azul',
  'settings.inbox.color.green': 'Verde',
  'settings.inbox.color.amber': 'Amarelo',
  'settings.inbox.color.red': 'Vermelho',
  'settings.inbox.color.purple': 'Roxo',
  'settings.inbox.addTag': 'Adicionar tag',
  'settings.inbox.fields': 'Campos de contato',
  'settings.inbox.fieldLabel': 'Rótulo',
  'settings.inbox.fieldKey': 'Chave',
  'settings.inbox.fieldType': 'Tipo',
  'settings.inbox.type.text': 'Texto',
  'settings.inbox.type.number': 'Número',
  'settings.inbox.type.date': 'Data',
  'settings.inbox.type.datetime': 'Data e hora',
  'settings.inbox.type.boolean': 'Sim ou não',
  'settings.inbox.type.list': 'Lista',
  'settings.inbox.addField': 'Adicionar campo',
  'settings.inbox.fieldHint':
    'Os campos guardam o que você quer lembrar sobre seus clientes, como uma alergia. As exportações e a API usam a chave do campo: letras minúsculas de a a z, números e sublinhados. Se você excluir um campo, o que já está preenchido nos contatos continua.',
  'settings.inbox.notifications': 'Notificações',
  'settings.inbox.notificationsHint':
    'Avisamos você por e-mail sobre conversas que ninguém assumiu e sobre as que são atribuídas a você.',
}

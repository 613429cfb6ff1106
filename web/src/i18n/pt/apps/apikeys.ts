/*
 * Portuguese texts for creating, copying and revoking API keys, and for the three levels of what a
 * key may do. The new key is shown a single time, so the texts around that moment urge the reader
 * to copy it before going on.
 */
import type { apikeys as apikeysEn } from '../../en/apps/apikeys.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The keys are flat strings, not a nested object. That is why 'apikeys.scope',
 * 'apikeys.scope.read' and 'apikeys.scope.read.text' can each hold a text: the question, the
 * level's label and its explanation. The levels widen from read to draft to publish, and the draft
 * text promises that such a draft can't be given a time; 'apps.level.*' describes the same three
 * in other words. The "-s user" in 'apikeys.claudeCodeHint' is a command-line option and must stay
 * untranslated.
 */
export const apikeys: LanguagePackTexts<typeof apikeysEn> = {
  'apikeys.title': 'Chaves de API',
  'apikeys.intro':
    'Uma chave dá a um agente (o Meta Muse, ou o Claude pelo servidor MCP) ou a uma integração acesso a este espaço de trabalho. Você escolhe o quanto ela pode fazer. Trate-a como uma senha.',
  'apikeys.ownerOnly': 'Só o dono do espaço de trabalho pode gerenciar as chaves de API.',
  'apikeys.name': 'Nome',
  'apikeys.namePlaceholder': 'Claude Code no meu Mac',
  'apikeys.create': 'Criar chave',
  'apikeys.defaultName': 'Chave de API',
  'apikeys.scope': 'O que a chave pode fazer',
  'apikeys.scope.read': 'Só ler',
  'apikeys.scope.read.text':
    'Calendário, canais, perfil da marca, mídia e registro de publicação. Nada muda.',
  'apikeys.scope.draft': 'Só rascunhos',
  'apikeys.scope.draft.text':
    'Também cria e altera rascunhos e cancela posts agendados. Um rascunho feito assim nunca pode receber um horário, então nada é publicado.',
  'apikeys.scope.publish': 'Agendar e publicar',
  'apikeys.scope.publish.text': 'Tudo, inclusive dar um horário a um post e publicar na hora.',
  'apikeys.freshTitle': 'A chave "{name}" foi criada',
  'apikeys.freshText':
    'Ela só aparece uma vez. Se você usa o Claude Code, copie a linha abaixo. A chave já está nela, e você não precisa guardar mais nada.',
  'apikeys.claudeCode': 'Adicionar ao Claude Code',
  'apikeys.claudeCodeHint':
    'Cole em um terminal. Funciona do jeito que está: a chave já está na linha, e quem roda o servidor é o Brindlemark, então nada é instalado. Com "-s user", o Brindlemark fica disponível em todas as pastas. Para o Cursor, o Claude Desktop e outros apps, veja a página de ajuda sobre MCP.',
  'apikeys.onlyKey': 'Você só precisa da chave? (Muse, Zapier, seu próprio código)',
  'apikeys.done': 'Pronto, já copiei',
  'apikeys.none': 'Nenhuma chave ainda.',
  'apikeys.revoked': 'Revogada',
  'apikeys.revoke': 'Revogar',
  'apikeys.revokeConfirm': 'Revogar "{name}"? Tudo o que usa esta chave para de funcionar na hora.',
  'apikeys.lastUsed': 'Último uso em {when}',
  'apikeys.neverUsed': 'Nunca usada',
  'apikeys.copied': 'Copiado',
}

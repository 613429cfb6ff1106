/*
 * Portuguese texts for deleting an account or a workspace, with the warnings and confirmations
 * that go before it.
 */
import type { danger as dangerEn } from '../../en/account/danger.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * {name} is the workspace's name. The double quotes around it belong to the sentence, so for
 * "Loja" the placeholder reads: Digite "Loja". 'danger.accountText' states an order: owned
 * workspaces are deleted or handed over first.
 */
export const danger: LanguagePackTexts<typeof dangerEn> = {
  'danger.title': 'Zona de perigo',
  'danger.accountText':
    'Excluir sua conta apaga seu perfil, tira você de todas as equipes e encerra sua sessão. Antes, exclua ou passe adiante os espaços de trabalho dos quais você é dono.',
  'danger.accountButton': 'Excluir minha conta',
  'danger.accountConfirm': 'Excluir sua conta de vez?',
  'danger.wsText':
    'Excluir o espaço de trabalho apaga de vez tudo o que ele contém: posts, arquivos de mídia, contatos, e-mails, páginas, membros e contas conectadas. Digite o nome do espaço de trabalho para confirmar.',
  'danger.wsPlaceholder': 'Digite "{name}"',
  'danger.wsButton': 'Excluir espaço de trabalho',
  'danger.wsConfirm': 'Excluir "{name}" e tudo o que está lá? Isso não pode ser desfeito.',
}

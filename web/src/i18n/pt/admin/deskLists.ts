/*
 * Portuguese texts for the platform admin's lists of workspaces, users and admins: column heads,
 * row actions and the questions asked before something is deleted or handed over. The keys start
 * with 'admin.' and not with the name of the constant, a prefix shared with the other admin
 * namespaces, so an ending must be unique across them.
 */
import type { deskLists as deskListsEn } from '../../en/admin/deskLists.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The On and Off labels name what a click does, not the current state: 'admin.pagesOn' reads
 * "Ativar páginas" and belongs where pages are still off. Workspace questions carry {name}, while
 * 'admin.deleteUserConfirm' carries {email}. 'admin.transferPrompt' asks for a member's mail
 * address and says that the old owner stays on as a member.
 */
export const deskLists: LanguagePackTexts<typeof deskListsEn> = {
  'admin.empty': 'Nada por aqui ainda.',
  'admin.col.workspace': 'Espaço de trabalho',
  'admin.col.owner': 'Dono',
  'admin.col.members': 'Membros',
  'admin.col.channels': 'Canais',
  'admin.col.posts': 'Posts',
  'admin.col.storage': 'Armazenamento',
  'admin.col.created': 'Criação',
  'admin.col.user': 'Usuário',
  'admin.col.workspaces': 'Espaços de trabalho',
  'admin.col.source': 'Origem',
  'admin.open': 'Abrir',
  'admin.transfer': 'Tornar dono',
  'admin.transferHint': 'Passa o espaço de trabalho para outro membro.',
  'admin.transferPrompt':
    'Qual membro vai ser o dono de {name}? Digite o endereço de e-mail. O dono atual continua como membro.',
  'admin.brindlemailOn': 'Ativar e-mail',
  'admin.brindlemailOff': 'Desativar e-mail',
  'admin.brindlemailHint':
    'E-mail (brindlemail) para este espaço de trabalho. É ativado em um espaço de trabalho por vez enquanto o Amazon SES estiver no sandbox.',
  'admin.pagesOn': 'Ativar páginas',
  'admin.pagesOff': 'Desativar páginas',
  'admin.pagesHint':
    'Páginas de destino para este espaço de trabalho, enquanto estão em teste. Se você desativar, elas saem do ar.',
  'admin.deleteWorkspace': 'Excluir espaço de trabalho',
  'admin.deleteWorkspaceConfirm':
    'Excluir "{name}" de vez, com todos os posts, a mídia e os canais? Isso não pode ser desfeito.',
  'admin.adminBadge': 'Admin',
  'admin.deleteUser': 'Excluir usuário',
  'admin.deleteUserConfirm':
    'Excluir {email} de vez? Os espaços de trabalho dos quais a pessoa é dona precisam ser excluídos antes.',
  'admin.copyEmails': 'Copiar todos os endereços',
  'admin.removeConfirm': 'Remover este admin da plataforma?',
  'admin.addAdmin': 'Adicionar admin',
  'admin.addAdminPlaceholder': 'E-mail de alguém que já tem conta',
}

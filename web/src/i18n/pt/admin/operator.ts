/*
 * Portuguese texts for the frame of the platform admin area: title, tabs, the notice for people
 * without access, and suspending or reactivating a workspace.
 */
import type { operator as operatorEn } from '../../en/admin/operator.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The suspension texts describe one rule together. Scheduled posts wait as drafts and keep their
 * time; on reactivation those still ahead of their time go back to the queue, and those past it
 * stay drafts. 'admin.unsuspendDrafted' puts {n} after a colon, so the sentence fits 1 as well as
 * 5 without a plural form. The tabs 'admin.tab.aiCost' and 'admin.tab.plan' are left to English in
 * packTexts.ts.
 */
export const operator: LanguagePackTexts<typeof operatorEn> = {
  'admin.title': 'Admin da plataforma',
  'admin.subtitle': 'Todos os espaços de trabalho e usuários do Brindlemark, e quem cuida dele.',
  'admin.back': 'Voltar para o app',
  'admin.noAccessTitle': 'Sem acesso de admin',
  'admin.noAccessText': 'Sua conta não é admin da plataforma.',
  'admin.claim': 'Virar admin',
  'admin.claimHint': 'Isso só funciona enquanto a plataforma não tem nenhum admin.',
  'admin.tab.overview': 'Visão geral',
  'admin.tab.roadmap': 'Roadmap',
  'admin.tab.workspaces': 'Espaços de trabalho',
  'admin.tab.users': 'Usuários',
  'admin.tab.access': 'Acesso antecipado',
  'admin.tab.mailReview': 'Revisão de e-mails',
  'admin.tab.pages': 'Páginas',
  'admin.tab.waitlist': 'Lista de espera',
  'admin.tab.admins': 'Admins',
  'admin.refresh': 'Atualizar',
  'admin.suspend': 'Suspender',
  'admin.unsuspend': 'Reativar',
  'admin.suspendHint':
    'Interrompe publicações, mensagens, automações, e-mails e o acesso à API. Os membros ainda podem entrar, ler, exportar e excluir.',
  'admin.suspendConfirm':
    'Suspender "{name}"? Nada é publicado nem enviado até você reativar. Os posts agendados esperam como rascunhos e mantêm o horário.',
  'admin.unsuspendConfirm':
    'Reativar "{name}"? Os posts que estavam parados voltam para a fila no horário deles. Os que já passaram do horário continuam como rascunhos.',
  'admin.unsuspendDrafted':
    'Posts agendados que passaram do horário: {n}. Agora são rascunhos, para que nada saia atrasado.',
}

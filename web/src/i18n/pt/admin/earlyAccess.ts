/*
 * Portuguese texts for deciding who gets in: the choice between open sign-up and approval, the
 * list of requests with its filters, and the actions that move a request between waiting, approved
 * and refused.
 */
import type { earlyAccess as earlyAccessEn } from '../../en/admin/earlyAccess.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The states pending, approved and rejected appear twice. The filter texts are plural where
 * Portuguese asks for it and carry a count, so 4 approved requests read "Aprovados (4)", while the
 * status texts describe one person, "Aprovado". A new state needs both a filter and a status text.
 */
export const earlyAccess: LanguagePackTexts<typeof earlyAccessEn> = {
  'admin.access.mode': 'Cadastro',
  'admin.access.modeApproval': 'Acesso antecipado: contas novas esperam seu sim',
  'admin.access.modeOpen': 'Aberto: qualquer pessoa pode criar um espaço de trabalho',
  'admin.access.saveMode': 'Salvar',
  'admin.access.modeHint':
    'Quem é convidado para uma equipe, os admins e quem já tem um espaço de trabalho nunca esperam. Contas novas sempre confirmam o e-mail antes.',
  'admin.access.letIn': 'Dar acesso a alguém',
  'admin.access.letInHint':
    'A pessoa já precisa ter uma conta. Ela recebe um e-mail avisando que o acesso está pronto.',
  'admin.access.filter.pending': 'Aguardando ({n})',
  'admin.access.filter.approved': 'Aprovados ({n})',
  'admin.access.filter.rejected': 'Recusados ({n})',
  'admin.access.filter.all': 'Todos ({n})',
  'admin.access.approve': 'Aprovar',
  'admin.access.reject': 'Recusar',
  'admin.access.reopen': 'Voltar para a espera',
  'admin.access.status.pending': 'Aguardando',
  'admin.access.status.approved': 'Aprovado',
  'admin.access.status.rejected': 'Recusado',
  'admin.access.col.person': 'Pessoa',
  'admin.access.col.company': 'Marca',
  'admin.access.col.reason': 'Motivo',
  'admin.access.col.status': 'Status',
}

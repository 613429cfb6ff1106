/*
 * Portuguese wording for the admin view of published pages: reports to handle, workspaces to look
 * into, and taking a page down or putting it back. Most texts address the admin, but the reason
 * labels and the free-text note are also worded with the page's owner in mind, who is told why the
 * page went down.
 */
import type { moderation as moderationEn } from '../../en/pages/moderation.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'pages.admin.reason' is a text of its own and also the prefix of six reason labels; that works
 * because keys are flat strings, and nesting them into objects would make the two collide. {kind}
 * in meta fits the kind.* labels, giving for example "Aurora · Página da bio". "Tirada" and
 * "resolvida" are feminine for "página" and "denúncia".
 */
export const moderation: LanguagePackTexts<typeof moderationEn> = {
  'pages.admin.intro':
    'Todas as páginas publicadas, as mais novas primeiro. Uma página tirada do ar aparece como não mais disponível em até três minutos.',
  'pages.admin.refresh': 'Atualizar',
  'pages.admin.flaggedTitle': 'Espaços de trabalho para analisar',
  'pages.admin.flaggedLine':
    '{name}: {n} páginas tiradas do ar em 90 dias, a última em {date}. Veja se é o caso de suspender o espaço de trabalho.',
  'pages.admin.reportsTitle': 'Denúncias',
  'pages.admin.reportsEmpty': 'Nenhuma denúncia para analisar.',
  'pages.admin.reason.phishing': 'Pede senhas, códigos ou dados de cartão',
  'pages.admin.reason.scam': 'Um golpe ou algo falso',
  'pages.admin.reason.impersonation': 'Finge ser outra pessoa ou empresa',
  'pages.admin.reason.spam': 'Spam',
  'pages.admin.reason.hate': 'Ódio, violência ou assédio',
  'pages.admin.reason.other': 'Outra coisa',
  'pages.admin.reportFrom': 'De {email}, {date}',
  'pages.admin.handled': 'Marcar como resolvida',
  'pages.admin.pagesTitle': 'Páginas publicadas',
  'pages.admin.meta': '{ws} · {kind}',
  'pages.admin.kind.bio': 'Página da bio',
  'pages.admin.kind.landing': 'Página de destino',
  'pages.admin.why': 'Motivo: {reason}',
  'pages.admin.auto': 'Tirada do ar pela verificação noturna de links',
  'pages.admin.links': 'Marcados como perigosos: {links}',
  'pages.admin.empty': 'Nenhuma página publicada ainda.',
  'pages.admin.takeDown': 'Tirar do ar',
  'pages.admin.confirm':
    'Tirar {url} do ar? Os visitantes veem que a página não está mais disponível, e o espaço de trabalho não pode publicá-la nem excluí-la.',
  'pages.admin.code': 'Motivo',
  'pages.admin.reason':
    'O que o dono lê junto com o motivo (opcional). Diga o que você viu, como o texto ou o link.',
  'pages.admin.ownerEmail': 'Os donos recebem um e-mail com o motivo e como pedir para olharmos de novo.',
  'pages.admin.restore': 'Recolocar no ar',
  'pages.admin.restoreConfirm':
    'Recolocar {url} no ar? Os visitantes voltam a vê-la, e os donos recebem um e-mail.',
}

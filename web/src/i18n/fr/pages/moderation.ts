/*
 * Supplies the French wording for moderating published pages: handling reports, taking a page down
 * with a reason, and putting it back. Short labels for page kinds and reasons are kept apart from
 * the lines that display them through {kind} and {reason}. The confirmations spell out the effect
 * on visitors and owners, which makes them statements about behaviour as well as labels. Durations
 * such as three minutes and 90 days are written into the text, so they must follow any change to
 * the real values.
 */
import type { moderation as moderationEn } from '../../en/pages/moderation.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * pages.admin.reason is the prompt for the optional free text, while pages.admin.reason.spam and
 * its siblings name the reason choices; this works because the keys are flat strings, and nesting
 * them would make one key both a text and a group. With the spam label, pages.admin.why reads
 * "Raison : Spam". The meta line has no words of its own, just two slots and a separator. The
 * free-text prompt warns that the owner will read what is typed, so that notice has to survive
 * rewording.
 */
export const moderation: LanguagePackTexts<typeof moderationEn> = {
  'pages.admin.intro':
    'Toutes les pages publiées, les plus récentes d’abord. Une page retirée s’affiche comme n’étant plus disponible en moins de trois minutes.',
  'pages.admin.refresh': 'Actualiser',
  'pages.admin.flaggedTitle': 'Espaces de travail à examiner',
  'pages.admin.flaggedLine':
    '{name} : {n} pages retirées en 90 jours, la dernière le {date}. Voyez s’il faut suspendre l’espace de travail.',
  'pages.admin.reportsTitle': 'Signalements',
  'pages.admin.reportsEmpty': 'Aucun signalement à examiner.',
  'pages.admin.reason.phishing': 'Demande des mots de passe, des codes ou des données de carte bancaire',
  'pages.admin.reason.scam': 'Arnaque ou contenu trompeur',
  'pages.admin.reason.impersonation': 'Se fait passer pour quelqu’un d’autre',
  'pages.admin.reason.spam': 'Spam',
  'pages.admin.reason.hate': 'Haine, violence ou harcèlement',
  'pages.admin.reason.other': 'Autre chose',
  'pages.admin.reportFrom': 'De {email}, le {date}',
  'pages.admin.handled': 'Marquer comme traité',
  'pages.admin.pagesTitle': 'Pages publiées',
  'pages.admin.meta': '{ws} · {kind}',
  'pages.admin.kind.bio': 'Lien en bio',
  'pages.admin.kind.landing': 'Page d’atterrissage',
  'pages.admin.why': 'Raison : {reason}',
  'pages.admin.auto': 'Retirée par la vérification des liens de la nuit',
  'pages.admin.links': 'Signalés : {links}',
  'pages.admin.empty': 'Aucune page publiée pour l’instant.',
  'pages.admin.takeDown': 'Retirer',
  'pages.admin.confirm':
    'Retirer {url} ? Les visiteurs voient que la page n’est plus disponible, et l’espace de travail ne peut ni la publier ni la supprimer.',
  'pages.admin.code': 'Raison',
  'pages.admin.reason':
    'Ce que le propriétaire lit à côté de la raison (facultatif). Dites ce que vous avez vu, par exemple le texte ou le lien.',
  'pages.admin.ownerEmail':
    'Les propriétaires reçoivent un e-mail avec la raison et la façon de nous demander de réexaminer la page.',
  'pages.admin.restore': 'Remettre en ligne',
  'pages.admin.restoreConfirm':
    'Remettre {url} en ligne ? Les visiteurs voient à nouveau la page, et les propriétaires reçoivent un e-mail.',
}

/*
 * Holds the French wording for the landing page and link in bio screens: availability notices, the
 * address form, the page list and the status labels. Most entries are plain strings, while two
 * build in `config.pagesDomain` as the module is evaluated, so the domain is already part of the
 * text when a key is looked up. Names in single braces, such as `{email}`, stay in the text until
 * `translate` fills them.
 */
import { config } from '../../../config.ts'
import type { pages as pagesEn } from '../../en/pages/pages.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The backticks matter: `${config.pagesDomain}` is resolved by JavaScript, whereas `{name}` in
 * 'pages.list.edit' is a placeholder for `translate`. The limits (3 to 30 characters, five earlier
 * addresses, five changes a day) are written out in words, so nothing here follows a change to the
 * real limits. The sample yoga-aurore fits the stated rules: 11 characters, lowercase, one single
 * hyphen.
 */
export const pages: LanguagePackTexts<typeof pagesEn> = {
  'pages.title': 'Pages d’atterrissage',
  'pages.subtitle': `Votre page de lien en bio et des pages pour une offre, un cours ou une inscription, sur ${config.pagesDomain}.`,
  'pages.suspended':
    'Cet espace de travail est suspendu. Jusqu’à sa réouverture, les visiteurs voient que vos pages ne sont plus disponibles.',
  'pages.off.title': 'Les pages d’atterrissage sont en test',
  'pages.off.text': 'Elles ouvriront bientôt pour votre espace de travail. Rien à faire d’ici là.',
  'pages.closed.title': 'Vos pages d’atterrissage sont désactivées',
  'pages.closed.text':
    'Les visiteurs voient qu’elles ne sont plus disponibles. Rien n’est perdu. Écrivez à {email} si vous voulez en savoir plus.',

  'pages.handle.title': 'Votre adresse',
  'pages.handle.pickHint': `Choisissez le nom qui suit ${config.pagesDomain}/. Prenez celui de votre entreprise, par exemple yoga-aurore.`,
  'pages.handle.changeHint':
    'Votre ancienne adresse continue de fonctionner et redirige les visiteurs vers la nouvelle : les QR codes déjà imprimés restent donc valables. Vos cinq adresses précédentes restent à vous. Vous pouvez changer d’adresse cinq fois par jour.',
  'pages.handle.placeholder': 'votre-nom',
  'pages.handle.save': 'Enregistrer l’adresse',
  'pages.handle.change': 'Changer',
  'pages.handle.problem.length': 'Utilisez 3 à 30 caractères.',
  'pages.handle.problem.chars':
    'Utilisez des lettres minuscules sans accent, des chiffres et des tirets, jamais deux à la suite. Commencez et terminez par une lettre ou un chiffre.',
  'pages.handle.problem.reserved': 'Cette adresse n’est pas disponible. Essayez-en une autre.',

  'pages.list.bio': 'Lien en bio',
  'pages.list.bioEmpty': 'Une page avec tous vos liens, pour le lien de votre profil Instagram ou TikTok.',
  'pages.list.bioNew': 'Créer votre page de lien en bio',
  'pages.list.landing': 'Pages d’atterrissage',
  'pages.list.new': 'Nouvelle page',
  'pages.list.edit': 'Modifier {name}',
  'pages.list.emptyTitle': 'Aucune page d’atterrissage pour l’instant',
  'pages.list.emptyText':
    'Créez une page pour une seule chose : un cours gratuit, un guide, un lancement ou une liste d’attente. Partez d’un modèle.',

  'pages.status.draft': 'Brouillon',
  'pages.status.live': 'En ligne',
  'pages.status.changed': 'Modifications non publiées',
  'pages.status.takenDown': 'Retirée',
}

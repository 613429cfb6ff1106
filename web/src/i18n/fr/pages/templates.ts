/*
 * French wording for the template picker: its title and hints, the brand colour option, and a name
 * with a one-line description for each template. A template's texts are tied together by key
 * alone, `pages.tpl.<id>` for the name and the same key plus `.hint` for the description.
 */
import type { pageTemplates as pageTemplatesEn } from '../../en/pages/templates.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The ids inside the keys, such as `class-signup`, must keep their hyphens and spelling, because a
 * key without a French or English text is shown as the key itself. [crochets] is ordinary wording
 * that shows the user what an unfilled spot looks like; it is not a variable.
 * 'pages.picker.noBrand' quotes 'settings.title' and 'settings.tab.look', so renaming either label
 * means changing this sentence too.
 */
export const pageTemplates: LanguagePackTexts<typeof pageTemplatesEn> = {
  'pages.picker.title': 'Choisissez un modèle',
  'pages.picker.titleBio': 'Choisissez un modèle de lien en bio',
  'pages.picker.hint':
    'C’est à vous de remplir les mots entre [crochets]. La page ne peut pas être mise en ligne tant qu’il en reste.',
  'pages.picker.useBrand': 'Utiliser mes couleurs',
  'pages.picker.noBrand': 'Ajoutez des couleurs dans Paramètres → Kit de marque pour les utiliser ici',
  'pages.picker.use': 'Utiliser ce modèle',
  'pages.tpl.bio-minimal': 'Lien en bio',
  'pages.tpl.bio-minimal.hint': 'Votre nom, une ligne sur vous, vos liens.',
  'pages.tpl.bio-photo': 'Lien en bio, grande photo',
  'pages.tpl.bio-photo.hint': 'Une photo en haut, vos liens et vos dernières publications.',
  'pages.tpl.class-signup': 'Cours ou événement',
  'pages.tpl.class-signup.hint': 'Quand et où, et un formulaire pour réserver une place.',
  'pages.tpl.lead-magnet': 'Guide gratuit',
  'pages.tpl.lead-magnet.hint': 'Ce qu’il contient, et un formulaire pour le recevoir.',
  'pages.tpl.product-launch': 'Lancement de produit',
  'pages.tpl.product-launch.hint': 'Un nom en grand, une photo, trois raisons, un bouton d’achat.',
  'pages.tpl.coach-booking': 'Coach ou consultant',
  'pages.tpl.coach-booking.hint': 'Vos offres et un bouton pour réserver un appel.',
  'pages.tpl.studio-intro': 'Offre studio ou salle de sport',
  'pages.tpl.studio-intro.hint': 'Une offre découverte, trois étapes, un formulaire d’inscription.',
  'pages.tpl.cafe-menu': 'Café ou restaurant',
  'pages.tpl.cafe-menu.hint': 'La carte de la semaine, vos horaires et où vous trouver.',
  'pages.tpl.newsletter': 'Newsletter',
  'pages.tpl.newsletter.hint': 'Ce que reçoivent les lecteurs, et un formulaire d’inscription.',
  'pages.tpl.waitlist': 'Bientôt disponible',
  'pages.tpl.waitlist.hint': 'Un nom, une ligne et un formulaire de liste d’attente.',
}

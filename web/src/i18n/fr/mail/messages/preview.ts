/*
 * French wording for the mail preview and its size gauge. It names the views and contact choices,
 * gives words to show where a value is absent, such as "(sans objet)" for a subject, and words the
 * size verdicts around {kb}.
 */
import type { preview as previewEn } from '../../../en/mail/messages/preview.ts'
import type { LanguagePackTexts } from '../../../LanguagePackTexts.ts'

/**
 * The 100 Ko limit is written into nearLimit and overLimit, so it doesn't follow a threshold
 * changed in code. With kb = 104, overLimit reads "104 Ko. Plus de 100 Ko", which stays true just
 * while that text is picked above 100.
 */
export const preview: LanguagePackTexts<typeof previewEn> = {
  'mail.preview.title': 'Aperçu',
  'mail.preview.desktop': 'Ordinateur',
  'mail.preview.phone': 'Téléphone',
  'mail.preview.darkSim': 'Mode sombre',
  'mail.preview.darkSimNote':
    'Simulation approximative. Le rendu peut changer dans une vraie boîte de réception.',
  'mail.preview.showImages': 'Afficher les images',
  'mail.preview.contact': 'Aperçu pour',
  'mail.preview.contactNone': 'Aucun (texte de remplacement)',
  'mail.preview.firstName': 'Prénom',
  'mail.preview.lastName': 'Nom',
  'mail.preview.fieldEmpty': 'non renseigné',
  'mail.preview.inboxLine': 'Rendu dans la boîte de réception',
  'mail.preview.subjectEmpty': '(sans objet)',
  'mail.preview.senderFallback': 'Votre entreprise',
  'mail.preview.tabEmail': 'E-mail',
  'mail.preview.tabText': 'Texte brut',
  'mail.preview.textEmpty': 'Cet e-mail n’a pas encore de texte.',
  'mail.size.title': 'Taille',
  'mail.size.kb': '{kb} Ko',
  'mail.size.warnMark': '{kb} Ko, seuil où certaines messageries commencent à avertir',
  'mail.size.ok': '{kb} Ko. Bien en dessous de la taille où certaines messageries coupent.',
  'mail.size.nearLimit': '{kb} Ko. On approche des 100 Ko où certaines messageries coupent.',
  'mail.size.overLimit': '{kb} Ko. Plus de 100 Ko : certaines messageries vont couper cet e-mail.',
}

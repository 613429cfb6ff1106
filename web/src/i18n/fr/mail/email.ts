/*
 * French wording for the sender settings: the form labels and hints, the saved sender, its status
 * and the limits on who may edit it. Texts are looked up by key, and names in braces, such as
 * {from} and {reason}, are slots to be filled when shown.
 */
import type { email as emailEn } from '../../en/mail/email.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Keep slot names untranslated. The handle hint states a rule in words: "bonjour" fits with 7
 * letters, "équipe" doesn't, as é lies outside a to z. The subtitle also stands in
 * emailSettings.ts.
 */
export const email: LanguagePackTexts<typeof emailEn> = {
  'emailSettings.subtitle': 'L’expéditeur de vos e-mails et vos formulaires d’inscription.',
  'email.title': 'Expéditeur',
  'email.text':
    'Voici de qui viennent vos e-mails. Chaque e-mail indique le nom et l’adresse postale de votre entreprise, pour que l’on sache qui écrit.',
  'email.companyName': 'Nom de l’entreprise',
  'email.fromName': 'Nom de l’expéditeur',
  'email.fromNameHint': 'Le nom que les gens voient dans leur boîte de réception.',
  'email.postalAddress': 'Adresse postale',
  'email.postalAddressHint': 'Affichée en bas de chaque e-mail.',
  'email.handle': 'Adresse d’expédition',
  'email.handleHint': '3 à 30 lettres minuscules (de a à z), chiffres ou tirets.',
  'email.replyTo': 'Adresse de réponse',
  'email.replyToHint': 'L’adresse où vous lisez les réponses.',
  'email.save': 'Enregistrer l’expéditeur',
  'email.saved': 'Enregistré. Vos e-mails partent de {from}.',
  'email.from': 'Envoyés depuis {from}',
  'email.notSetUp':
    'Aucun expéditeur enregistré pour l’instant. Remplissez tous les champs, et vous pourrez envoyer des e-mails.',
  'email.status.none': 'Non configuré',
  'email.status.active': 'Prêt à envoyer',
  'email.status.review': 'En vérification',
  'email.status.suspended': 'Bloqué',
  'email.statusReason': 'Pourquoi : {reason}',
  'email.ownerOnly': 'Seul le propriétaire de cet espace de travail peut modifier l’expéditeur.',
  'email.sandbox': 'Vos e-mails sont distribués par Amazon SES.',
}

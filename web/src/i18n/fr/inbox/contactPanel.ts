/*
 * Supplies the French wording for a contact's details in the inbox: e-mail address, consent to
 * e-mails, extra fields, latest automation, opened links and deletion. It is a flat table of
 * constant strings with no logic, so choosing a text and filling its placeholder is left to
 * whoever reads it. The English table is imported as a type only, which ties the two together at
 * compile time and loads nothing from it at run time.
 */
import type { contactPanel as contactPanelEn } from '../../en/inbox/contactPanel.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Keys are identifiers and stay untranslated; only values are French. Keep {field} letter for
 * letter, since it marks where a field's label goes: with "Anniversaire" the message opens «
 * Anniversaire » est incomplet. The noFields text stops at "dans", so it needs a place name after
 * it. "Aucune" agrees with automatisation and "Aucun" with lien, so those two cannot be merged.
 * The birthday hint and error quote the same two forms, 1990-03-14 and 14 mars, and should change
 * together. Typographic apostrophes keep the single-quoted literals intact; a straight one would
 * end the string early.
 */
export const contactPanel: LanguagePackTexts<typeof contactPanelEn> = {
  'inbox.contact': 'Contact',
  'inbox.contact.email': 'Adresse e-mail',
  'inbox.contact.claim':
    'L’accord vient de cette adresse, que quelqu’un a écrite dans cette conversation. Demandez par e-mail pour être sûr qu’elle appartient bien à cette personne.',
  'inbox.contact.emailSource.flow': 'La personne l’a écrite dans une conversation.',
  'inbox.contact.emailSource.form': 'La personne l’a saisie dans un formulaire d’inscription.',
  'inbox.contact.emailSource.manual': 'L’un de vous l’a ajoutée.',
  'inbox.contact.invalidEmail': 'Cette adresse e-mail est incomplète. Vérifiez-la et enregistrez à nouveau.',
  'inbox.contact.consent': 'Vos e-mails',
  'inbox.contact.consent.none': 'Pas encore demandé',
  'inbox.contact.consent.pending': 'En attente de réponse',
  'inbox.contact.consent.confirmed': 'A dit oui',
  'inbox.contact.consent.unsubscribed': 'A dit non',
  'inbox.contact.consentImport.waiting':
    'Brindlemark n’a pas encore vérifié comment la personne a dit oui. D’ici là, elle ne reçoit pas d’e-mails.',
  'inbox.contact.consentImport.rejected':
    'Brindlemark n’a pas validé la façon dont la personne a dit oui : elle ne reçoit donc pas d’e-mails.',
  'inbox.contact.consentSaveFirst':
    'Enregistrez d’abord l’adresse. L’accord pour vos e-mails vaut pour l’adresse enregistrée, pas pour celle que vous êtes en train de saisir.',
  'inbox.contact.pendingHint':
    'La personne a reçu un e-mail de votre part et doit y répondre. Elle en recevra un nouveau si elle vous redonne son adresse.',
  'inbox.contact.askConfirm': 'Demander par e-mail',
  'inbox.contact.askConfirmSent': 'Envoyé. La personne dit oui en cliquant sur le lien de l’e-mail.',
  'inbox.contact.markAgreed': 'A déjà dit oui',
  'inbox.contact.markAgreedHint':
    'N’indiquez que l’accord donné par la personne elle-même, par exemple lors d’une visite chez vous.',
  'inbox.contact.markAgreedDone': 'C’est noté. La personne peut maintenant recevoir vos e-mails.',
  'inbox.contact.fields': 'Informations',
  'inbox.contact.noFields':
    'Envie de noter un anniversaire ou un numéro de téléphone ? Ajoutez un champ dans',
  'inbox.contact.listHint': 'Séparez les éléments par des virgules',
  'inbox.contact.birthdayHint': '1990-03-14 ou 14 mars',
  'inbox.contact.invalidBirthday': 'Saisissez un anniversaire comme 14 mars ou 1990-03-14.',
  'inbox.contact.unreadable': '« {field} » est incomplet. Remplissez à nouveau ce champ, ou videz-le.',
  'inbox.contact.save': 'Enregistrer',
  'inbox.contact.flow': 'Dernière automatisation',
  'inbox.contact.clicks': 'Liens ouverts',
  'inbox.contact.noFlow': 'Aucune pour l’instant',
  'inbox.contact.noClicks': 'Aucun pour l’instant',
  'inbox.contact.openContacts': 'Tous les contacts',
  'inbox.contact.delete': 'Supprimer le contact',
  'inbox.contact.deleteTitle': 'Supprimer ce contact ?',
  'inbox.contact.deleteText':
    'La conversation, tout ce que vous avez noté ici et les commentaires de cette personne sur ce compte sont supprimés, et les automatisations ne lui écrivent plus. Cette action est irréversible. Si elle vous écrit à nouveau, elle réapparaît comme nouveau contact.',
  'inbox.contact.deleteConfirm': 'Supprimer définitivement',
}

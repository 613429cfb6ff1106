/*
 * French wording for the steps before an account can use the app: confirming the e-mail address,
 * asking for early access, waiting on the list, or being turned down for now. The site name and
 * support address come from config when the module loads; the user's own address stays a
 * placeholder.
 */
import { config } from '../../../config.ts'
import type { access as accessEn } from '../../en/account/access.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * 'access.verify.text' tells the user to click Confirmer mon e-mail, which is the label
 * 'verifyEmail.confirm' in the verification texts, so the two must be changed together.
 * 'access.verify.notYet' answers a user who says the address is confirmed when it is not.
 */
export const access: LanguagePackTexts<typeof accessEn> = {
  'access.otherAccount': 'Utiliser un autre compte',
  'access.verify.title': 'Confirmez votre e-mail',
  'access.verify.text':
    'Nous avons envoyé un lien à {email}. Ouvrez-le et cliquez sur Confirmer mon e-mail. Si on vous le demande, connectez-vous d’abord avec ce compte. Puis revenez ici.',
  'access.verify.hint':
    'Toujours pas d’e-mail après quelques minutes ? Regardez dans les spams ou renvoyez le lien.',
  'access.verify.done': 'J’ai confirmé mon e-mail',
  'access.verify.resend': 'Renvoyer le lien',
  'access.verify.notYet': 'L’adresse n’est pas encore confirmée. Ouvrez d’abord le lien reçu par e-mail.',
  'access.verify.sent': 'Un nouveau lien est en route vers {email}.',
  'access.request.title': 'Demandez un accès anticipé',
  'access.request.text':
    'Brindlemark est en accès anticipé, le temps de régler les derniers détails. Parlez-nous un peu de vous, et nous vous donnerons accès dès que possible.',
  'access.request.name': 'Votre nom',
  'access.request.company': 'Marque ou entreprise',
  'access.request.website': 'Site web ou Instagram (facultatif)',
  'access.request.reason': 'À quoi Brindlemark vous servirait-il ? (facultatif)',
  'access.request.send': 'Demander l’accès',
  'access.pending.title': 'Vous êtes sur la liste',
  'access.pending.text':
    'Merci de votre intérêt. Nous ouvrons les nouveaux comptes petit à petit et écrirons à {email} dès que le vôtre sera prêt.',
  'access.pending.site': `En savoir plus sur ${config.siteName}`,
  'access.rejected.title': 'Pas encore ouvert pour ce compte',
  'access.rejected.text': `Nous ne pouvons pas ouvrir Brindlemark pour ce compte pour le moment. Des questions ? Écrivez à ${config.supportEmail}.`,
}

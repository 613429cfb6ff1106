/*
 * French wording for signing in, signing up and asking for a password reset, with the error
 * messages for those steps. Hyphenated error endings follow Firebase Authentication codes;
 * camel-case ones such as 'simplePassword' and 'tooManySignUps' are names of the app's own. Only
 * the closed-account message needs config, for the support address.
 */
import { config } from '../../../config.ts'
import type { auth as authEn } from '../../en/account/auth.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The two taglines form one sentence, "Dites-le et c’est parti.", so neither can be translated
 * alone. 'auth.err.google' and 'auth.err.googleSignUp' describe the same failure but suggest
 * different ways on: the first points to e-mail sign-in or a forgotten password, the second to
 * creating the account by e-mail. 'auth.err.invalid-credential' leaves open whether the address or
 * the password was wrong. The label 'auth.forgot' is quoted in other French texts, so renaming it
 * means updating those as well.
 */
export const auth: LanguagePackTexts<typeof authEn> = {
  'auth.tagline1': 'Dites-le',
  'auth.tagline2': 'et c’est parti.',
  'auth.signIn': 'Se connecter',
  'auth.signUp': 'Créer un compte',
  'auth.name': 'Nom',
  'auth.email': 'E-mail',
  'auth.password': 'Mot de passe',
  'auth.earlyAccess':
    'Brindlemark est en accès anticipé. Créez un compte : vous entrez tout de suite, ou nous vous écrivons dès que c’est votre tour.',
  'auth.continueGoogle': 'Continuer avec Google',
  'auth.haveAccount': 'Vous avez déjà un compte ? Se connecter',
  'auth.noAccount': 'Créer un compte',
  'auth.forgot': 'Mot de passe oublié ?',
  'auth.fillEmail': 'Saisissez d’abord votre e-mail.',
  'auth.resetSent': 'Nous vous avons envoyé un lien de réinitialisation du mot de passe par e-mail.',
  'auth.signInInstead': 'Se connecter plutôt avec cet e-mail',
  'auth.agree':
    'En continuant, vous acceptez les conditions d’utilisation et la politique de confidentialité.',
  'auth.privacy': 'Politique de confidentialité',
  'auth.terms': 'Conditions d’utilisation',
  'auth.err.invalid-credential': 'E-mail ou mot de passe incorrect.',
  'auth.err.user-not-found': 'Aucun compte avec cet e-mail.',
  'auth.err.wrong-password': 'Mot de passe incorrect.',
  'auth.err.email-already-in-use': 'Cet e-mail est déjà utilisé. Connectez-vous plutôt.',
  'auth.err.weak-password': 'Le mot de passe doit contenir au moins 6 caractères.',
  'auth.err.simplePassword':
    'Ce mot de passe est trop simple. Choisissez-en un plus long, avec des majuscules, des chiffres et des symboles.',
  'auth.err.invalid-email': 'Adresse e-mail non valide.',
  'auth.err.popup-closed-by-user': 'La connexion a été annulée.',
  'auth.err.popup-blocked':
    'Votre navigateur a bloqué la fenêtre de Google. Cliquez de nouveau sur le bouton, ou autorisez les pop-ups pour cette page.',
  'auth.err.google':
    'La connexion avec Google ne s’ouvre pas. Votre connexion Internet ou un bloqueur de publicités peut l’en empêcher. Connectez-vous plutôt avec votre e-mail. Pas encore de mot de passe ? Cliquez sur Mot de passe oublié.',
  'auth.err.googleSignUp':
    'La connexion avec Google ne s’ouvre pas. Votre connexion Internet ou un bloqueur de publicités peut l’en empêcher. Créez plutôt votre compte avec votre e-mail.',
  'auth.err.user-disabled': `Ce compte est fermé. Si vous pensez que c’est une erreur, écrivez à ${config.supportEmail}.`,
  'auth.err.tooManySignUps':
    'Tant de personnes créent un compte que nous ne pouvons pas en accepter plus pour le moment. Réessayez dans quelques minutes, passez du wifi aux données mobiles ou inversement, ou revenez demain.',
  'auth.err.generic': 'Un problème est survenu.',
}

/*
 * Holds the texts that a sign-up form falls back on, by language and then by field. The `Record`
 * types make the compiler demand every `FormText` in every `Locale`, so a new language or field
 * doesn't compile until its texts are added here.
 */
import type { Locale } from '../locales.ts'
import type { FormText } from './mailForm.ts'

/**
 * The types don't check lengths, so keep new texts within the `max` values of `FORM_TEXT_FIELDS`
 * and `FORM_LENGTHS.nameLabel`: the Portuguese button has 18 of 30 characters. `success` must keep
 * telling people to open the email and agree, since a sign-up counts as unconfirmed until then;
 * the text for afterwards is `reward`. The German, Swedish, French and Spanish texts address the
 * reader informally, which a new field should match.
 */
export const FORM_DEFAULTS: Record<Locale, Record<FormText, string>> = {
  en: {
    heading: 'News and offers by email',
    text: 'Leave your email address, and you hear from us when there is something new.',
    emailLabel: 'Your email address',
    button: 'Sign up',
    success: 'Nearly there! We have sent you an email. Open it and say yes, and you are on the list.',
    nameLabel: 'Your first name',
  },
  sv: {
    heading: 'Nyheter och erbjudanden via mejl',
    text: 'Lämna din mejladress så hör vi av oss när det händer något nytt.',
    emailLabel: 'Din mejladress',
    button: 'Anmäl mig',
    success: 'Nästan klart! Vi har skickat ett mejl till dig. Öppna det och svara ja, så är du med.',
    nameLabel: 'Ditt förnamn',
  },
  de: {
    heading: 'Neuigkeiten und Angebote per E-Mail',
    text: 'Trag deine E-Mail-Adresse ein, dann hörst du von uns, wenn es etwas Neues gibt.',
    emailLabel: 'Deine E-Mail-Adresse',
    button: 'Jetzt anmelden',
    success: 'Fast geschafft! Wir haben dir eine E-Mail geschickt. Öffne sie und sag Ja, dann bist du dabei.',
    nameLabel: 'Dein Vorname',
  },
  fr: {
    heading: 'Actualités et offres par e-mail',
    text: 'Laisse ton adresse e-mail, et on t’écrit quand il y a du nouveau.',
    emailLabel: 'Ton adresse e-mail',
    button: 'Je m’inscris',
    success: 'C’est presque fini ! On t’a envoyé un e-mail. Ouvre-le, dis oui, et tu es sur la liste.',
    nameLabel: 'Ton prénom',
  },
  es: {
    heading: 'Novedades y ofertas por correo',
    text: 'Deja tu dirección de correo y te escribiremos cuando haya algo nuevo.',
    emailLabel: 'Tu correo electrónico',
    button: 'Me apunto',
    success: '¡Ya casi está! Te hemos enviado un correo. Ábrelo, di que sí y estarás en la lista.',
    nameLabel: 'Tu nombre',
  },
  pt: {
    heading: 'Novidades e ofertas por e-mail',
    text: 'Deixe seu e-mail e fique sabendo quando houver novidades.',
    emailLabel: 'Seu e-mail',
    button: 'Quero me inscrever',
    success: 'Falta pouco! Enviamos um e-mail para você. Abra-o e diga sim para entrar na lista.',
    nameLabel: 'Seu primeiro nome',
  },
}

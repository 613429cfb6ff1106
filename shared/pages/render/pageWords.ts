/*
 * Holds the built-in texts of public pages in each language. `buildRenderContext` picks the entry
 * for the page's language as `words`, from which the renderers read. The network names at the end
 * are the same in all languages.
 */
import type { Locale } from '../../locales.ts'
import type { SocialNetwork } from '../document/pageDocument.ts'

/**
 * Each language has to fill in every field, or the code doesn't compile, so no fallback to English
 * is needed at runtime.
 */
interface PageWords {
  /**
   * The label of the email field, unless the form has its own.
   */
  email: string
  name: string
  /** The default label of a form's button. */
  join: string
  /** The small print below sign-up forms. */
  fine: string
  /**
   * The footer's link for reporting, which opens either a route or an email.
   */
  report: string
  made: string
  /** Followed by "YouTube" or "Vimeo". */
  watch: string
  /**
   * Read out for the placeholder of a missing picture, which only previews show.
   */
  photo: string
}

/**
 * The Swedish, German, French and Spanish texts address visitors informally ("du", "tu"), so a
 * changed text should keep to that.
 */
export const pageWords: Record<Locale, PageWords> = {
  en: {
    email: 'Email',
    name: 'First name',
    join: 'Sign me up',
    fine: 'You get an email to confirm. You can unsubscribe at any time.',
    report: 'Report this page',
    made: 'Made with Brindlemark',
    watch: 'Watch on',
    photo: 'Your photo here',
  },
  sv: {
    email: 'Mejladress',
    name: 'Förnamn',
    join: 'Anmäl mig',
    fine: 'Du får ett mejl där du bekräftar. Du kan avregistrera dig när du vill.',
    report: 'Rapportera sidan',
    made: 'Gjord med Brindlemark',
    watch: 'Titta på',
    photo: 'Din bild här',
  },
  de: {
    email: 'E-Mail',
    name: 'Vorname',
    join: 'Jetzt anmelden',
    fine: 'Du bekommst eine E-Mail zur Bestätigung. Abmelden kannst du dich jederzeit.',
    report: 'Seite melden',
    made: 'Erstellt mit Brindlemark',
    watch: 'Ansehen auf',
    photo: 'Dein Foto hier',
  },
  fr: {
    email: 'E-mail',
    name: 'Prénom',
    join: 'Je m’inscris',
    fine: 'Tu vas recevoir un e-mail pour confirmer. Tu peux te désabonner à tout moment.',
    report: 'Signaler cette page',
    made: 'Page créée avec Brindlemark',
    watch: 'Regarder sur',
    photo: 'Ta photo ici',
  },
  es: {
    email: 'Correo electrónico',
    name: 'Nombre',
    join: 'Me apunto',
    fine: 'Recibirás un correo para confirmar. Puedes darte de baja cuando quieras.',
    report: 'Denunciar esta página',
    made: 'Página creada con Brindlemark',
    watch: 'Ver en',
    photo: 'Tu foto aquí',
  },
  pt: {
    email: 'E-mail',
    name: 'Primeiro nome',
    join: 'Quero me inscrever',
    fine: 'Você vai receber um e-mail para confirmar. Pode cancelar a inscrição quando quiser.',
    report: 'Denunciar esta página',
    made: 'Página criada com Brindlemark',
    watch: 'Assistir no',
    photo: 'Sua foto aqui',
  },
}

/** The accessible names of social icons. */
export const networkLabels: Record<SocialNetwork, string> = {
  instagram: 'Instagram',
  tiktok: 'TikTok',
  youtube: 'YouTube',
  facebook: 'Facebook',
  x: 'X',
  threads: 'Threads',
  linkedin: 'LinkedIn',
  pinterest: 'Pinterest',
  website: 'Website',
  email: 'Email',
}

/**
 * Gives the fixed words of an e-mail's footer for a language code. `reason` is a function because
 * the name stands inside the sentence, and in German even before its last word, so joining two
 * fixed halves would not do. `footerTextsOf` picks the entry, and falls back to English for a code
 * that the table lacks.
 */
export interface FooterTexts {
  reason: (name: string) => string
  unsubscribe: string
  abuse: string
  poweredBy: string
}

const FOOTER_TEXTS: Record<string, FooterTexts> = {
  en: {
    reason: (name) => `You get this email because you signed up with ${name}.`,
    unsubscribe: 'Unsubscribe',
    abuse: 'Report abuse',
    poweredBy: 'Powered by',
  },
  sv: {
    reason: (name) => `Du får det här mejlet för att du har anmält dig hos ${name}.`,
    unsubscribe: 'Avregistrera dig',
    abuse: 'Anmäl missbruk',
    poweredBy: 'Skickat med',
  },
  de: {
    reason: (name) => `Sie erhalten diese E-Mail, weil Sie sich bei ${name} angemeldet haben.`,
    unsubscribe: 'Abmelden',
    abuse: 'Missbrauch melden',
    poweredBy: 'Versendet mit',
  },
  fr: {
    reason: (name) => `Vous recevez cet e-mail parce que vous vous êtes inscrit auprès de ${name}.`,
    unsubscribe: 'Se désabonner',
    abuse: 'Signaler un abus',
    poweredBy: 'Envoyé avec',
  },
  es: {
    reason: (name) => `Recibes este correo porque te suscribiste a ${name}.`,
    unsubscribe: 'Darse de baja',
    abuse: 'Denunciar abuso',
    poweredBy: 'Enviado con',
  },
  pt: {
    reason: (name) => `Você recebe este e-mail porque se inscreveu em ${name}.`,
    unsubscribe: 'Cancelar inscrição',
    abuse: 'Denunciar abuso',
    poweredBy: 'Enviado com',
  },
  it: {
    reason: (name) => `Ricevi questa email perché ti sei iscritto a ${name}.`,
    unsubscribe: 'Annulla iscrizione',
    abuse: 'Segnala un abuso',
    poweredBy: 'Inviato con',
  },
}

/**
 * The match is exact: 'sv' gives Swedish, while 'sv-SE', 'SV' and an empty code give English.
 * `Object.hasOwn` keeps inherited names out, since a plain lookup of 'constructor' would find a
 * function instead of texts.
 */
export const footerTextsOf = (lang: string): FooterTexts =>
  (Object.hasOwn(FOOTER_TEXTS, lang) ? FOOTER_TEXTS[lang] : FOOTER_TEXTS.en) as FooterTexts

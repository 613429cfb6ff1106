/*
 * Holds the sentence that explains a takedown, in each of the six languages, for each takedown
 * code. It is plain data: a reader picks the language first and then the code, and gets a finished
 * sentence with nothing to fill in. The codes come from the list in takedown.ts, and the two have
 * to change together. A value that may not be a known code should pass through
 * normalizeTakedownCode before the lookup, as an unknown key would give undefined. An unrecognized
 * code thus becomes "other" and reads "The page broke the rules for pages in our terms."
 */
import type { Locale } from '../locales.ts'
import type { TakedownCode } from './takedown.ts'

export const TAKEDOWN_REASONS: Record<Locale, Record<TakedownCode, string>> = {
  en: {
    phishing:
      'The page tried to get people to give away passwords, codes, card details or other private information.',
    malware: 'The page led people to harmful software.',
    scam: 'The page looked like a scam: it promised something it could not deliver, or asked for money under false pretences.',
    impersonation: 'The page pretended to be another person, business or brand.',
    illegal: 'The page had content that is against the law.',
    copyright:
      "We received a notice that the page uses someone else's work, such as text, photos, music or a trademark, without permission.",
    adult: 'The page had sexual or adult content.',
    hate: 'The page had hateful or harassing content.',
    spam: 'The page was spam.',
    link_flagged: 'Google Web Risk lists a link on the page as unsafe.',
    other: 'The page broke the rules for pages in our terms.',
  },
  sv: {
    phishing: 'Sidan försökte få människor att lämna ut lösenord, koder, kortuppgifter eller annat privat.',
    malware: 'Sidan ledde till skadliga program.',
    scam: 'Sidan såg ut som en bluff: den lovade något som den inte kunde hålla, eller bad om pengar under falska förespeglingar.',
    impersonation:
      'Sidan utgav sig för att vara en annan person, ett annat företag eller ett annat varumärke.',
    illegal: 'Sidan hade innehåll som strider mot lagen.',
    copyright:
      'Vi har fått en anmälan om att sidan använder någon annans verk utan lov, till exempel text, bilder, musik eller ett varumärke.',
    adult: 'Sidan hade sexuellt innehåll.',
    hate: 'Sidan hade hatiskt eller kränkande innehåll.',
    spam: 'Sidan var skräppost.',
    link_flagged: 'Google Web Risk listar en länk på sidan som osäker.',
    other: 'Sidan bröt mot våra villkor för sidor.',
  },
  de: {
    phishing:
      'Die Seite wollte Leute dazu bringen, Passwörter, Codes, Kartendaten oder andere private Daten zu verraten.',
    malware: 'Die Seite hat Leute zu schädlicher Software geführt.',
    scam: 'Die Seite sah nach Betrug aus: Sie hat etwas versprochen, das sie nicht halten konnte, oder unter falschem Vorwand Geld verlangt.',
    impersonation:
      'Die Seite hat sich als eine andere Person, ein anderes Unternehmen oder eine andere Marke ausgegeben.',
    illegal: 'Die Seite hatte Inhalte, die gegen das Gesetz verstoßen.',
    copyright:
      'Uns wurde gemeldet, dass die Seite ohne Erlaubnis fremde Werke nutzt, zum Beispiel Texte, Fotos, Musik oder eine Marke.',
    adult: 'Die Seite hatte sexuelle Inhalte oder Inhalte nur für Erwachsene.',
    hate: 'Die Seite hatte hasserfüllte oder belästigende Inhalte.',
    spam: 'Die Seite war Spam.',
    link_flagged: 'Google Web Risk führt einen Link auf der Seite als unsicher.',
    other: 'Die Seite hat gegen die Regeln für Seiten in unseren Nutzungsbedingungen verstoßen.',
  },
  fr: {
    phishing:
      'La page essayait d’obtenir des mots de passe, des codes, des données de carte bancaire ou d’autres informations privées.',
    malware: 'La page menait à des logiciels malveillants.',
    scam: 'La page ressemblait à une arnaque : elle promettait quelque chose qu’elle ne pouvait pas tenir, ou demandait de l’argent sous de faux prétextes.',
    impersonation:
      'La page se faisait passer pour une autre personne, une autre entreprise ou une autre marque.',
    illegal: 'La page contenait des éléments contraires à la loi.',
    copyright:
      'Nous avons été informés que la page utilise sans autorisation le travail de quelqu’un d’autre, par exemple un texte, des photos, de la musique ou une marque.',
    adult: 'La page contenait des éléments sexuels ou réservés aux adultes.',
    hate: 'La page contenait des propos haineux ou du harcèlement.',
    spam: 'La page était du spam.',
    link_flagged: 'Google Web Risk signale un lien de la page comme dangereux.',
    other: 'La page enfreignait les règles de nos conditions d’utilisation sur les pages.',
  },
  es: {
    phishing:
      'La página intentaba que la gente diera contraseñas, códigos, datos de tarjetas u otra información privada.',
    malware: 'La página llevaba a programas dañinos.',
    scam: 'La página parecía una estafa: prometía algo que no podía cumplir o pedía dinero con engaños.',
    impersonation: 'La página se hacía pasar por otra persona, empresa o marca.',
    illegal: 'La página tenía contenido contrario a la ley.',
    copyright:
      'Hemos recibido un aviso de que la página usa obras de otra persona sin permiso, como textos, fotos, música o una marca registrada.',
    adult: 'La página tenía contenido sexual o para adultos.',
    hate: 'La página tenía contenido de odio o acoso.',
    spam: 'La página era spam.',
    link_flagged: 'Google Web Risk marca como peligroso un enlace de la página.',
    other: 'La página incumplía las normas para páginas de nuestras condiciones.',
  },
  pt: {
    phishing:
      'A página tentou fazer as pessoas entregarem senhas, códigos, dados de cartão ou outras informações particulares.',
    malware: 'A página levava as pessoas a programas nocivos.',
    scam: 'A página parecia um golpe: prometia algo que não podia cumprir ou pedia dinheiro com falsos pretextos.',
    impersonation: 'A página fingia ser outra pessoa, empresa ou marca.',
    illegal: 'A página tinha conteúdo contrário à lei.',
    copyright:
      'Recebemos um aviso de que a página usa, sem permissão, o trabalho de outra pessoa, como textos, fotos, música ou uma marca registrada.',
    adult: 'A página tinha conteúdo sexual ou adulto.',
    hate: 'A página tinha conteúdo de ódio ou assédio.',
    spam: 'A página era spam.',
    link_flagged: 'O Google Web Risk lista um link da página como perigoso.',
    other: 'A página descumpriu as regras para páginas que estão nos nossos termos.',
  },
}

/*
 * Decides whether a text reads as phishing, by two methods. Fixed phrases in several languages are
 * sought in the whole text, and the names of brands are sought near or joined with alarming words,
 * clause by clause. Both first replace look-alike letters, so the patterns and word lists need
 * only plain lower-case letters. `hasPhishingPhrase` runs just the first method and is used for
 * the texts of blocks, while `hasPhishingText` runs both and is used for the names in
 * `hasSuspiciousMeta`.
 */
import { parseTextOrEmpty } from '../../stored.ts'
import {
  isBrandCompound,
  isBrandWord,
  isListed,
  normalizeLookalikes,
  plainVariants,
} from '../address/lookalikes.ts'
import { hardWords, splitIntoWords } from '../address/nameWords.ts'

/** Near the name of a well-known brand, such as "paypal", these words count as phishing. */
const textAlarmWords = [
  ...hardWords,
  ...splitIntoWords(`verified support secure security recovery recover appeal appeals copyright helpdesk unlock suspended suspension
    restricted violation authenticate badge refund policy notice alert suite center centre`),
]

/**
 * `hasPhishingPhrase` compares these with the text in lower case and without accents. The cut-off "suspendid" matches
 * both "suspendida" and "suspendido".
 */
const phishingPatterns: readonly RegExp[] = [
  /\b(?:enter|confirm|verify|update|re-enter|reenter|validate) (?:your )?(?:password|passcode|pin|login|log-in|bank details|card details|account details|billing details)\b/,
  /\b(?:seed|recovery|secret) phrase\b/,
  /\bsocial security number\b/,
  /\b(?:credit|debit) card (?:number|details|info)\b/,
  /\b(?:connect|validate|sync) your wallet\b/,
  /\byour account (?:has been|was|is|will be) (?:suspended|locked|limited|disabled|closed)\b/,
  /\b(?:page|account|profile|channel) (?:will be|has been|is being|was|is scheduled to be) (?:permanently )?(?:deleted|disabled|removed|suspended|restricted|banned|terminated)\b/,
  /\b(?:verify|confirm|validate) (?:your )?(?:identity|account|page|profile|blue badge|badge)\b/,
  /\bcopyright (?:infringement|violation|strike|appeal|claim|complaint)\b/,
  /\b(?:submit|file) (?:an? )?appeal\b/,
  /\bappeal (?:form|the decision|this decision)\b/,

  /\b(?:ange|bekrafta|skriv in) (?:ditt )?losenord/,
  /\b(?:ditt|din) (?:konto|sida|profil|kanal) (?:(?:kommer att|har) )?(?:raderas|raderats|stangas|stangts|inaktiveras|inaktiverats|sparras|sparrats|tas bort)/,
  /\b(?:verifiera|bekrafta) (?:(?:ditt|din) )?(?:identitet|konto|sida|profil)/,
  /upphovsratts(?:intrang|brott|anmalan|klagomal)/,

  /\b(?:geben sie|gib|bestatigen sie|bestatige|aktualisieren sie) (?:ihr |dein )?(?:aktuelles )?passwort/,
  /\b(?:ihr|ihre) (?:konto|seite|profil|kanal) (?:wurde|wird) (?:gesperrt|geloscht|deaktiviert|eingeschrankt)/,
  /\b(?:bestatigen|verifizieren) sie (?:ihr|ihre) (?:konto|identitat|seite)/,
  /urheberrechts(?:verletzung|verstoss|beschwerde)/,

  /\b(?:introduce|introduzca|ingresa|ingrese|escribe|escriba|confirma|confirme|actualiza|actualice) (?:tu|su) contrasena/,
  /\b(?:tu|su) (?:cuenta|pagina|perfil|canal) (?:ha sido|sera|fue) (?:suspendid|eliminad|bloquead|desactivad)/,
  /\b(?:verifica|verifique|confirma|confirme) (?:tu|su) (?:cuenta|identidad|pagina|perfil)/,
  /(?:infraccion|violacion|reclamacion) de (?:los )?derechos de autor/,

  /\b(?:entrez|saisissez|tapez|confirmez) (?:votre )?mot de passe/,
  /\bvotre (?:compte|page|profil|chaine) (?:a ete|sera|est) (?:suspendu|supprime|bloque|desactive)/,
  /\b(?:verifiez|confirmez) votre (?:compte|identite|page|profil)/,
  /(?:violation|infraction|atteinte) (?:du|au|aux|des) droits? d['’]auteur/,

  /\b(?:digite|insira|informe|confirme) (?:a )?(?:sua )?senha/,
  /\b(?:sua|seu) (?:conta|pagina|perfil|canal) (?:foi|sera) (?:suspens|excluid|bloquead|desativad)/,
  /\b(?:verifique|confirme) (?:sua|seu) (?:conta|identidade|pagina|perfil)/,
  /(?:violacao|infracao|reivindicacao) de direitos autorais/,
]

export function hasPhishingPhrase(text: string): boolean {
  // The patterns contain single spaces, so line breaks and repeated spaces are collapsed first;
  // otherwise "Ange  ditt\nlösenord" would slip through. `plainVariants` gives several readings of
  // the text, and one match in any of them is enough.
  const variants = plainVariants(normalizeLookalikes(text).replace(/\s+/g, ' '))
  // The patterns must not get the flag "g", since `test` would then remember its position from one
  // text to the next and miss matches.
  return phishingPatterns.some((one) => variants.some((variant) => one.test(variant)))
}

/** Neighbouring words have the distance 1. */
const MAX_WORD_DISTANCE = 2

/**
 * Besides phishing phrases, finds the name of a well-known brand near a word such as "support", or joined with one, as
 * in "paypalsupport".
 */
export function hasPhishingText(value: unknown): boolean {
  const text = parseTextOrEmpty(value)
  if (hasPhishingPhrase(text)) return true
  // A brand and an alarm word count only within one clause, so "We accept PayPal. For support,
  // call us." passes. Unlike in the phrase check, a line break separates here, so it must not be
  // collapsed beforehand.
  return normalizeLookalikes(text)
    .split(/[.!?,;:|()[\]{}"\n]+/)
    .some((clause) => {
      // `match` gives null for a clause without letters or digits, such as the empty one after a
      // final full stop.
      const words = clause.match(/[a-z0-9]+/g) ?? []
      return words.some((word, at) => {
        // Comes before the test for a brand by itself, since "instagramsupport" is a single word
        // and has no neighbour to compare with.
        if (isBrandCompound(word, textAlarmWords)) return true
        if (!isBrandWord(word)) return false
        // For "paypal and support" this takes the words 0 to 2 and finds "support"; with "our" in
        // between, it would be word 3 and out of reach. `Math.max` is needed because `slice`
        // counts a negative start from the end.
        const near = words.slice(Math.max(0, at - MAX_WORD_DISTANCE), at + MAX_WORD_DISTANCE + 1)
        return near.some((other) => other !== word && isListed(other, textAlarmWords))
      })
    })
}

interface PageNames {
  seoTitle?: unknown
  seoDescription?: unknown
  name?: unknown
  brandName?: unknown
}

/**
 * Each name is checked by itself, so a brand in the title and "support" in the description don't
 * add up to a finding. Here "PayPal support" is enough, though in a block's text it would pass.
 */
export const hasSuspiciousMeta = ({ seoTitle, seoDescription, name, brandName }: PageNames): boolean =>
  [seoTitle, seoDescription, name, brandName].some(hasPhishingText)

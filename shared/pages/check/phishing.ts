import { plainTextOf } from '../../stored.ts'
import { asRead, asSeen, isAmong, isBrandCompound, isBrandWord } from '../address/lookalikes.ts'
import { hardWords, words } from '../address/nameWords.ts'

/** Beside a brand they make a text read like a warning from it. */
const textAlarmWords = [
  ...hardWords,
  ...words(`verified support secure security recovery recover appeal appeals copyright helpdesk unlock suspended suspension
    restricted violation authenticate badge refund policy notice alert suite center centre`),
]

/** Written with single spaces, which stand for any white space. It finds what reads the same. */
const pattern = (source: string): RegExp => new RegExp(asRead(source).replaceAll(' ', '\\s+'))
const english = (source: string): RegExp => pattern(`\\b(?:${source})\\b`)
/** Where a word may go on: "suspendid" is also "suspendida". */
const stem = (source: string): RegExp => pattern(`\\b(?:${source})`)

/** What no honest page says: it asks for secrets, threatens somebody's account, or offers to verify it. */
const phishingPatterns: readonly RegExp[] = [
  english(
    '(?:enter|confirm|verify|update|re-enter|reenter|validate) (?:your )?(?:password|passcode|pin|login|log-in|bank details|card details|account details|billing details)',
  ),
  english('(?:seed|recovery|secret) phrase'),
  english('social security number'),
  english('(?:credit|debit) card (?:number|details|info)'),
  english('(?:connect|validate|sync) your wallet'),
  english('your account (?:has been|was|is|will be) (?:suspended|locked|limited|disabled|closed)'),
  english(
    '(?:your )?(?:page|account|profile|channel) (?:will be|has been|is being|was|is scheduled to be) (?:permanently )?(?:deleted|disabled|removed|suspended|restricted|banned|terminated)',
  ),
  english('(?:verify|confirm|validate) (?:your )?(?:identity|account|page|profile|blue badge|badge)'),
  english('copyright (?:infringement|violation|strike|appeal|claim|complaint)'),
  english('(?:submit|file) (?:an? )?appeal'),
  english('appeal (?:form|the decision|this decision)'),

  stem('(?:ange|bekräfta|skriv in) (?:ditt )?lösenord'),
  stem(
    '(?:ditt|din) (?:konto|sida|profil|kanal) (?:(?:kommer att|har) )?(?:raderas|raderats|stängas|stängts|inaktiveras|inaktiverats|spärras|spärrats|tas bort)',
  ),
  stem('(?:verifiera|bekräfta) (?:(?:ditt|din) )?(?:identitet|konto|sida|profil)'),
  pattern('upphovsrätts(?:intrång|brott|anmälan|klagomål)'),

  stem('(?:geben sie|bestätigen sie|aktualisieren sie) (?:ihr )?passwort'),
  stem(
    '(?:ihr|ihre) (?:konto|seite|profil|kanal) (?:wurde|wird) (?:gesperrt|gelöscht|deaktiviert|eingeschränkt)',
  ),
  stem('(?:bestätigen|verifizieren) sie (?:ihr|ihre) (?:konto|identität|seite)'),
  pattern('urheberrechts(?:verletzung|verstoß|beschwerde)'),

  stem('(?:introduce|introduzca|ingresa|ingrese|confirma|confirme|actualiza|actualice) (?:tu|su) contraseña'),
  stem(
    '(?:tu|su) (?:cuenta|página|perfil|canal) (?:ha sido|será|fue) (?:suspendid|eliminad|bloquead|desactivad)',
  ),
  stem('(?:verifica|verifique|confirma|confirme) (?:tu|su) (?:cuenta|identidad|página|perfil)'),
  pattern('(?:infracción|violación|reclamación) de (?:los )?derechos de autor'),

  stem('(?:entrez|saisissez|confirmez) (?:votre )?mot de passe'),
  stem('votre (?:compte|page|profil|chaîne) (?:a été|sera|est) (?:suspendu|supprimé|bloqué|désactivé)'),
  stem('(?:vérifiez|confirmez) votre (?:compte|identité|page|profil)'),
  pattern("(?:violation|infraction|atteinte) (?:du|au|aux|des) droits? d['’]auteur"),

  stem('(?:digite|insira|confirme) (?:a )?(?:sua )?senha'),
  stem('(?:sua|seu) (?:conta|página|perfil|canal) (?:foi|será) (?:suspens|excluíd|bloquead|desativad)'),
  stem('(?:verifique|confirme) (?:sua|seu) (?:conta|identidade|página|perfil)'),
  pattern('(?:violação|infração|reivindicação) de direitos autorais'),
]

export function hasPhishingPhrase(text: string): boolean {
  const read = asRead(text)
  return phishingPatterns.some((phrase) => phrase.test(read))
}

/** What begins or ends in another alphabet is an honest word of that, such as "metal". */
const LATIN_WORD = /(?<!\p{L})[a-z0-9]+(?!\p{L})/gu

/** An alarm word this close to a brand speaks of it. */
const NEAR = 2

/** Whether a text reads as phishing, also by a brand's name beside a word such as "support". */
export function hasPhishingText(value: unknown): boolean {
  const text = plainTextOf(value)
  if (hasPhishingPhrase(text)) return true
  return asSeen(text)
    .split(/[.!?,;:|()[\]{}"\n]+/)
    .some((clause) => {
      const words = clause.match(LATIN_WORD) ?? []
      return words.some((word, at) => {
        if (isBrandCompound(word, textAlarmWords)) return true
        if (!isBrandWord(word)) return false
        const near = words.slice(Math.max(0, at - NEAR), at + NEAR + 1)
        return near.some((other) => other !== word && isAmong(other, textAlarmWords))
      })
    })
}

interface PageNames {
  seoTitle?: unknown
  seoDescription?: unknown
  name?: unknown
  brandName?: unknown
}

export const hasSuspiciousMeta = ({ seoTitle, seoDescription, name, brandName }: PageNames): boolean =>
  [seoTitle, seoDescription, name, brandName].some(hasPhishingText)

import { plainTextOf } from '../../stored.ts'
import { asRead, asSeen, isAmong, isBrandCompound, isBrandWord } from '../address/lookalikes.ts'
import { brandWords, hardWords, words } from '../address/nameWords.ts'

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
  english('(?:enter|confirm|type|type in|fill in) (?:your )?(?:current |old |new )?password'),
  english('(?:seed|recovery|secret) phrase'),
  english('cvc|cvv'),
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

  stem('(?:ange|bekräfta|skriv|skriv in|fyll i) (?:ditt )?(?:nuvarande |gamla |nya )?lösenord'),
  stem(
    '(?:ditt|din) (?:konto|sida|profil|kanal) (?:(?:kommer att|har) )?(?:raderas|raderats|stängas|stängts|inaktiveras|inaktiverats|spärras|spärrats|tas bort)',
  ),
  stem('(?:verifiera|bekräfta) (?:(?:ditt|din) )?(?:identitet|konto|sida|profil)'),
  pattern('upphovsrätts(?:intrång|brott|anmälan|klagomål)'),

  stem('(?:geben sie|gib|bestätigen sie|bestätige|aktualisieren sie) (?:ihr |dein )?(?:aktuelles )?passwort'),
  stem(
    '(?:ihr|ihre) (?:konto|seite|profil|kanal) (?:wurde|wird) (?:gesperrt|gelöscht|deaktiviert|eingeschränkt)',
  ),
  stem('(?:bestätigen|verifizieren) sie (?:ihr|ihre) (?:konto|identität|seite)'),
  pattern('urheberrechts(?:verletzung|verstoß|beschwerde)'),

  stem(
    '(?:introduce|introduzca|ingresa|ingrese|escribe|escriba|confirma|confirme|actualiza|actualice) (?:tu|su) contraseña',
  ),
  stem(
    '(?:tu|su) (?:cuenta|página|perfil|canal) (?:ha sido|será|fue) (?:suspendid|eliminad|bloquead|desactivad)',
  ),
  stem('(?:verifica|verifique|confirma|confirme) (?:tu|su) (?:cuenta|identidad|página|perfil)'),
  pattern('(?:infracción|violación|reclamación) de (?:los )?derechos de autor'),

  stem('(?:entrez|saisissez|tapez|confirmez) (?:votre )?mot de passe'),
  stem('votre (?:compte|page|profil|chaîne) (?:a été|sera|est) (?:suspendu|supprimé|bloqué|désactivé)'),
  stem('(?:vérifiez|confirmez) votre (?:compte|identité|page|profil)'),
  pattern("(?:violation|infraction|atteinte) (?:du|au|aux|des) droits? d['’]auteur"),

  stem('(?:digite|insira|informe|confirme) (?:a )?(?:sua )?senha'),
  stem('(?:sua|seu) (?:conta|página|perfil|canal) (?:foi|será) (?:suspens|excluíd|bloquead|desativad)'),
  stem('(?:verifique|confirme) (?:sua|seu) (?:conta|identidade|página|perfil)'),
  pattern('(?:violação|infração|reivindicação) de direitos autorais'),
]

/** What the label of a field may not ask for. Other codes, such as a postcode or that of a friend, are no secret. */
const secretFields: readonly RegExp[] = [
  pattern('password|passcode|lösenord|passwort|kennwort|contraseña|mot de passe|\\bsenha'),
  english('pin|pinkod|(?<!palabra )clave|cvc|cvv|card number'),
  stem(
    '(?:kredit|bank)?(?:kortnummer|kartennummer)|(?:numéro de|número de|número do) (?:la )?(?:carte|tarjeta|cartão)',
  ),
  english('(?:security|verification|one-time|login|sms) code'),
  pattern('(?:säkerhets|verifierings|engångs|sicherheits|bestätigungs|einmal|sms-?)(?:kod|code)'),
  pattern(
    '(?:code|código) (?:de|à) (?:sécurité|vérification|usage|seguridad|verificación|segurança|verificação|uso)',
  ),
]

const brand = `(?:${brandWords.join('|')})`
const signingIn: readonly RegExp[] = [
  english(
    `(?:sign|log)(?:ging|ing)?(?: |-)?in ?(?:to|with|using|via) (?:continue to )?(?:your |the )?${brand}|${brand} (?:login|sign in)`,
  ),
  english(`logga in (?:på|med|via) (?:ditt )?${brand}`),
  english(`(?:bei|mit) ${brand} (?:anmelden|einloggen)|(?:melde|logge) dich (?:bei|mit) ${brand} (?:an|ein)`),
  english(`(?:se connecter|connectez-vous) (?:à|avec) (?:votre compte )?${brand}`),
  english(`(?:inicia|iniciar) sesión (?:en|con) (?:tu cuenta de )?${brand}`),
  english(`(?:faça login (?:no|com o|na sua conta do)|entrar com o) ${brand}`),
]

function matches(patterns: readonly RegExp[], text: string): boolean {
  const read = asRead(text)
  return patterns.some((one) => one.test(read))
}

export const hasPhishingPhrase = (text: string): boolean => matches(phishingPatterns, text)

/** The text by which a sign-up form asks for a secret, or for signing in to a brand. */
export const phishingInForm = (labels: readonly string[], texts: readonly string[]): string | undefined =>
  labels.find((label) => matches(secretFields, label)) ??
  texts.find((text) => hasPhishingPhrase(text) || matches(signingIn, text))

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

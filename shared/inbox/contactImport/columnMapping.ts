import { normalizeEmail, writtenOut } from '../emailAddress.ts'
import { emailCell, parseImportDate } from './cells.ts'
import { headerKey, plainLetters } from './headerKey.ts'
import {
  BUILTIN_FIELD_KEYS,
  fieldOfTarget,
  type ImportTarget,
  isValidTarget,
  type NamedTarget,
  SINGLE_TARGETS,
} from './importTargets.ts'
import { BLOCKED_WORDS, tellsWhoLeft } from './listWords.ts'

/** Guessing which column holds what, from its header and its first cells. */

/** What nobody should bring along. It is looked for anywhere in a header's key, also across its words. */
const SENSITIVE_HEADER_PATTERN =
  /password|passwd|losenord|personnummer|ssn|socialsecurity|creditcard|cardnumber|cvv|iban|health|diagnos|passwort|kennwort|motdepasse|contrasena|kreditkarte|kartennummer|cartebancaire|cartedecredit|tarjetadecredito|cartaodecredito|ausweisnummer|sozialversicherung|securitesociale|seguridadsocial/

/** Others hold these letters, so they are looked for as words. */
const SENSITIVE_WORD_PATTERN = /(?<![a-z])(?:senha|cpf|dni|nif|nie)(?![a-z])/

export const isSensitiveHeader = (header: unknown): boolean =>
  SENSITIVE_HEADER_PATTERN.test(headerKey(header)) || SENSITIVE_WORD_PATTERN.test(plainLetters(header))

/** The headers that name a target, as `headerKey` gives them, the best first. */
const HEADER_SYNONYMS: Partial<Record<NamedTarget, string>> = {
  email:
    'email emailaddress emailaddresses mail epost epostadress mailadress emailadresse adressemail ' +
    'adresseemail courriel correo correoelectronico enderecodeemail subscriberemail contactemail ' +
    'customeremail primaryemail emails',
  first_name:
    'firstname fname first givenname fornamn vorname prenom nombre primeironome subscriberfirstname ' +
    'billingfirstname',
  last_name:
    'lastname lname last surname familyname efternamn nachname nom apellido apellidos sobrenome ultimonome ' +
    'subscriberlastname billinglastname',
  name:
    'name fullname namn contactname customername subscribername displayname nomecompleto nombrecompleto ' +
    'nomcomplet billingname',
  tags:
    'tags tag taggar groups group lists list segments labels etiketter customertags subscribertags listas ' +
    'etiquetas listen listes',
  birthday:
    'birthday birthdate dateofbirth dob fodelsedag fodelsedatum geburtstag geburtsdatum anniversaire ' +
    'datedenaissance cumpleanos fechadenacimiento aniversario datadenascimento',
  phone:
    'phone phonenumber mobile mobilephone mobilenumber sms cell cellphone telephone tel telefon ' +
    'telefonnummer mobil mobilnummer telefono telefone celular handy whatsapp defaultaddressphone ' +
    'billingphone',
  status:
    'status emailmarketingconsent acceptsemailmarketing subscriptionstatus subscriberstatus emailstatus ' +
    'emailmarketing emailconsent consentstatus marketingconsent acceptsmarketing emailsubscriptionstatus ' +
    'emailmarketingstatus emailsubscribed state',
  blocklist:
    'emaildisabled unsubtime cleantime unsubscribedat emailsuppressions emailblacklisted emailblacklist ' +
    'blacklisted blacklist blocklisted blocklist emailblocklisted unsubscribed isunsubscribed ' +
    'unsubscribedate optout optedout donotemail emailoptout bounced isbounced suppressed suppression ' +
    'suppressions',
  optin_at:
    'confirmtime emailmarketingconsenttimestamp consentdate consenttimestamp emailconsenttimestamp ' +
    'optindate optinat confirmedat confirmationdate consentat subscribedat subscribeddate subscriptiondate ' +
    'datesubscribed subscribedon optedinat confirmedon doubleoptindate dateofoptin',
  signup_at:
    'optintime createdat created creationdate dateadded addedtime createddate addedat addedon signupdate ' +
    'signuptime signedupat joined joinedat joindate datecreated profilecreated createdon timestampsignup ' +
    'subscriptiondatesubstack registrationdate registreringsdatum skapad createdtime',
  optin_ip: 'confirmip confirmationip consentip ipopt',
  signup_ip: 'optinip signupip ipaddress ip ipsignup createdip subscribedip',
}

/** Words of lists that businesses keep themselves. A contact field of their own that is called so comes first. */
const LOCAL_SYNONYMS: typeof HEADER_SYNONYMS = {
  name: 'nome',
  tags: 'etiquette etiquettes grupper gruppe gruppen groupe groupes grupo grupos marcadores',
  phone: 'portable telephoneportable handynummer mobiltelefon movil telefonomovil',
  blocklist: BLOCKED_WORDS,
  signup_at:
    'anmeldedatum angemeldetam registriertam mitgliedseit datedinscription inscritle fechadealta ' +
    'fechaalta fechaderegistro fechadesuscripcion datadecadastro datadeinscricao medlemsedan',
}

interface Candidate {
  target: ImportTarget
  /** The lowest wins. */
  rank: number
}

const candidatesIn = (synonyms: typeof HEADER_SYNONYMS, firstRank: number) =>
  Object.entries(synonyms).flatMap(([target, keys]) =>
    keys.split(' ').map((key, index): [string, Candidate] => {
      return [key, { target: target as NamedTarget, rank: firstRank + index }]
    }),
  )

/** They rank after whatever else a header says. */
const LOCAL = 100

const CANDIDATES = new Map([...candidatesIn(LOCAL_SYNONYMS, LOCAL), ...candidatesIn(HEADER_SYNONYMS, 0)])

/** Headers above either a yes or no, or the day of the yes. */
const CONSENT_HEADERS = new Set(['subscribed', 'optin', 'optedin', 'consent', 'subscriber', 'emailoptin'])

const BY_CONTENT = 50
const BY_PATTERN = 60

type Rows = readonly (readonly string[])[]

interface NamedField {
  key: string
  label: string
}

/** The first guess, one target for each header. */
export function autoMapColumns(
  headers: readonly string[] = [],
  fieldDefinitions: readonly NamedField[] = [],
  sampleRows: Rows = [],
  now = Date.now(),
): ImportTarget[] {
  const mapping = headers.map((): ImportTarget => 'ignore')
  const isFree = (column: number) => mapping[column] === 'ignore' && !isSensitiveHeader(headers[column])
  const winners = new Map<ImportTarget, { column: number; rank: number }>()
  const keys = new Map(
    fieldDefinitions.flatMap(({ key, label }) =>
      [headerKey(key), headerKey(label)].map((name) => [name, key]),
    ),
  )
  // A column without a name is nobody's.
  keys.delete('')

  headers.forEach((header, column) => {
    if (!isFree(column)) return
    const found = candidateOf(headerKey(header), () =>
      shareOf(sampleRows, column, (cell) => parseImportDate(cell, now) !== null),
    )
    if (!found || (found.rank >= LOCAL && keys.has(headerKey(header)))) return
    const { target, rank } = found
    if (!isSingle(target)) mapping[column] = target
    else if (rank < (winners.get(target)?.rank ?? Number.POSITIVE_INFINITY)) {
      winners.set(target, { column, rank })
    }
  })
  // "Nome" beside "Sobrenome" is the first name, and "Name" beside "Vorname" the last one.
  const [whole, first, last] = (['name', 'first_name', 'last_name'] as const).map((part) => winners.get(part))
  const half = last
    ? !first && 'first_name'
    : headerKey(headers[first?.column ?? -1]) === 'vorname' && 'last_name'
  if (whole && half) {
    winners.delete('name')
    winners.set(half, whole)
  }
  for (const [target, { column }] of winners) mapping[column] = target

  if (!mapping.includes('email')) {
    let best = { column: -1, share: 0.5 }
    headers.forEach((_, column) => {
      if (!isFree(column)) return
      const share = shareOf(sampleRows, column, (cell) => normalizeEmail(emailCell(cell)) !== null)
      if (share > best.share) best = { column, share }
    })
    if (best.column >= 0) mapping[best.column] = 'email'
  }

  const given = new Set(BUILTIN_FIELD_KEYS)
  headers.forEach((header, column) => {
    const key = isFree(column) && keys.get(headerKey(header))
    if (!key || given.has(key)) return
    given.add(key)
    mapping[column] = `field:${key}`
  })
  return mapping
}

function candidateOf(key: string, shareOfDates: () => number): Candidate | undefined {
  if (CONSENT_HEADERS.has(key)) {
    return { target: shareOfDates() >= 0.5 ? 'optin_at' : 'status', rank: BY_CONTENT }
  }
  const named = CANDIDATES.get(key)
  if (named) return named
  const isDated = /time|date|stamp|edat$|edon$|inat$/.test(key)
  if (tellsWhoLeft(key) || (isDated && /unsubscri|optout|optedout/.test(key))) {
    return { target: 'blocklist', rank: BY_PATTERN }
  }
  if (isDated && /optin|consent|confirm|subscri/.test(key)) {
    return { target: 'optin_at', rank: BY_PATTERN }
  }
  return key.includes('email') && /add?ress/.test(key) ? { target: 'email', rank: BY_PATTERN } : undefined
}

/** How many of the cells that hold anything are of a kind. */
function shareOf(rows: Rows, column: number, isOfKind: (cell: string) => boolean): number {
  const cells = rows.flatMap((row) => row[column]?.trim() || [])
  return cells.length > 0 ? cells.filter(isOfKind).length / cells.length : 0
}

const isSingle = (target: ImportTarget) => (SINGLE_TARGETS as readonly string[]).includes(target)

/** The headers that only one tool's exports have together. The first that fits names it. */
const SOURCE_SIGNATURES = [
  ['mailchimp', 'emailaddress memberrating'],
  ['mailchimp', 'optintime confirmtime'],
  ['mailchimp', 'leid euid'],
  ['shopify', 'acceptsemailmarketing'],
  ['substack', 'emaildisabled createdat'],
  ['substack', 'activesubscription expiry'],
  ['beehiiv', 'status tier createdat'],
  ['beehiiv', 'unsubscribedat tier'],
  ['klaviyo', 'emailmarketingconsent'],
  ['klaviyo', 'emailsuppressions'],
  ['brevo', 'creationdate lastchanged'],
  ['brevo', 'emailblacklisted'],
] as const

type ExportingTool = (typeof SOURCE_SIGNATURES)[number][0]

export function detectSource(headers: readonly string[] = []): ExportingTool | null {
  const keys = new Set(headers.map(headerKey))
  const found = SOURCE_SIGNATURES.find(([, needed]) => needed.split(' ').every((key) => keys.has(key)))
  return found?.[0] ?? null
}

/** The first thing that is wrong with a mapping; what stands behind a colon says where. */
export function checkMapping(
  headers: readonly string[] = [],
  mapping: readonly string[] = [],
): string | null {
  const taken = new Set<string>()
  for (const [column, target] of mapping.entries()) {
    if (!target || target === 'ignore') continue
    if (!isValidTarget(target)) return `target:${column}`
    if (isSensitiveHeader(headers[column])) return `sensitive:${column}`
    if (!isSingle(target) && fieldOfTarget(target) === undefined) continue
    if (taken.has(target)) return target === 'email' ? 'two_email' : `twice:${target}`
    taken.add(target)
  }
  return taken.has('email') ? null : 'no_email'
}

/** What a file's name says of everybody in it: some tools export a file for each group. */
export function statusFromFileName(name: unknown): 'unsubscribed' | 'bounced' | 'pending' | null {
  const text = writtenOut(name).toLowerCase()
  if (text.includes('unsubscri')) return 'unsubscribed'
  if (/cleaned|bounced|blocklist|blacklist/.test(text)) return 'bounced'
  return /non.?subscribed|unconfirmed|pending/.test(text) ? 'pending' : null
}

import { BLOCKED_WORDS } from './consentWords.ts'
import { findOptOutInHeader, mayBeAboutEmailConsent } from './hasOptOut.ts'
import { headerKey } from './headerKey.ts'
import { parseConsentAnswer, statusWord } from './importStatus.ts'
import type { ImportTarget, NamedTarget } from './importTargets.ts'

/** Headers for each import target, normalised by `headerKey`, the best match first. */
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
    'emailmarketingstatus emailsubscribed',
  blocklist:
    'emaildisabled unsubtime cleantime unsubscribedat emailsuppressions emailblacklisted emailblacklist ' +
    'blacklisted blacklist blocklisted blocklist emailblocklisted unsubscribed isunsubscribed ' +
    'unsubscribedate optout optedout donotemail emailoptout bounced isbounced suppressed suppression ' +
    'suppressions cleaned',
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

/** Headers from lists that businesses keep themselves. A custom contact field with the same name takes precedence. */
const OWN_LIST_SYNONYMS: typeof HEADER_SYNONYMS = {
  name: 'nome subscriber kund kunde client cliente customer yourname',
  tags: 'etiquette etiquettes grupper gruppe gruppen groupe groupes grupo grupos marcadores',
  status: 'statut situacao',
  phone: 'telemovel portable telephoneportable handynummer mobiltelefon movil telefonomovil',
  blocklist: BLOCKED_WORDS,
  signup_at:
    'anmeldedatum angemeldetam registriertam mitgliedseit datedinscription inscritle fechadealta ' +
    'fechaalta fechaderegistro fechadesuscripcion datadecadastro datadeinscricao medlemsedan',
}

interface Candidate {
  target: ImportTarget
  /** A lower rank is a better match. */
  rank: number
  isFromOwnList?: boolean
}

// Ranks of weaker matches. A header in `HEADER_SYNONYMS` has its position there as its rank, which is lower.
const RANK_BY_CONTENT = 50
const RANK_BY_PATTERN = 60
const FIRST_OWN_LIST_RANK = 100

const candidatesIn = (synonyms: typeof HEADER_SYNONYMS, isLocal: boolean) =>
  Object.entries(synonyms).flatMap(([target, keys]) =>
    keys.split(' ').map((key, index): [string, Candidate] => {
      const rank = isLocal ? FIRST_OWN_LIST_RANK + index : index
      return [key, { target: target as NamedTarget, rank, isFromOwnList: isLocal }]
    }),
  )

const CANDIDATES = new Map([
  ...candidatesIn(OWN_LIST_SYNONYMS, true),
  ...candidatesIn(HEADER_SYNONYMS, false),
])

/** Whether a cell is the header of a column with names or e-mail addresses. */
export const isColumnName = (cell: string): boolean =>
  ['email', 'name', 'first_name', 'last_name'].includes(CANDIDATES.get(headerKey(cell))?.target ?? '')

/** Headers of columns that may hold yes and no, or the date of the consent. */
const CONSENT_HEADERS = new Set(['subscribed', 'optin', 'optedin', 'consent', 'subscriber', 'emailoptin'])

export const looksLikeName = (cell: string): boolean =>
  /^\p{L}[^\d@]*$/u.test(cell) && !parseConsentAnswer(cell)

/** `shareOf` returns which share of the column's filled cells fits a condition, or 0 if all cells are empty. */
export function guessTarget(
  header: string,
  shareOf: (isOfKind: (cell: string) => boolean) => number,
  isDate: (cell: string) => boolean,
): Candidate | undefined {
  const key = headerKey(header)
  if (CONSENT_HEADERS.has(key)) {
    if (shareOf(isDate) >= 0.5) return { target: 'optin_at', rank: RANK_BY_CONTENT }
    if (shareOf((cell) => !parseConsentAnswer(cell)) < 0.5) return { target: 'status', rank: RANK_BY_CONTENT }
  }
  const named = CANDIDATES.get(key)
  // "Kund" (customer) may also be the header of a column with numbers, or with yes and no.
  const isName =
    named?.target !== 'name' || !named.isFromOwnList || shareOf((cell) => !looksLikeName(cell)) <= 0.5
  // "Emails" may also be the header of a column with yes and no.
  const isAddress = named?.target !== 'email' || shareOf((cell) => !cell.includes('@')) !== 1
  if (named && isName && isAddress) return named
  const optOut = findOptOutInHeader(header)
  if (optOut) return optOut === 'surely' ? { target: 'blocklist', rank: RANK_BY_PATTERN } : undefined
  // "Newsletter status" and "State" may be the subscription status, but "State" is part of a postal address in most
  // lists. So at least half of the cells must contain a known status, such as "subscribed".
  if (key === 'state' || key === 'estado' || (key.includes('status') && mayBeAboutEmailConsent(header))) {
    const isStatus = shareOf((cell) => statusWord(cell) !== 'unknown') >= 0.5
    return isStatus ? { target: 'status', rank: RANK_BY_CONTENT } : undefined
  }
  if (/optin|consent|confirm|subscri/.test(key) && /time|date|stamp|edat$|edon$|inat$/.test(key)) {
    return { target: 'optin_at', rank: RANK_BY_PATTERN }
  }
  return key.includes('email') && /add?ress/.test(key)
    ? { target: 'email', rank: RANK_BY_PATTERN }
    : undefined
}

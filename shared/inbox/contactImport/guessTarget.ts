/*
 * Guesses from a column's header what the column should be imported as, and how good the match is.
 * The synonym lists are turned once into a map from normalised header to target and rank, and
 * `guessTarget` looks there before it tries looser patterns. For a few ambiguous headers, the
 * caller's `holdsDates` decides by the cells. The rank lets the caller choose between several
 * columns that point to the same target.
 */
import { headerKey } from './headerKey.ts'
import type { NamedTarget } from './importTargets.ts'

/** Headers for each import target, normalised by `headerKey`, the best match first. */
const HEADER_SYNONYMS: Partial<Record<NamedTarget, string>> = {
  email:
    'email emailaddress emailaddresses mail epost epostadress mailadress emailadresse adressemail ' +
    'adresseemail courriel correo correoelectronico enderecodeemail subscriberemail contactemail ' +
    'customeremail primaryemail emails',
  first_name:
    'firstname fname first givenname fornamn vorname prenom nombre primeironome subscriberfirstname ' +
    'billingfirstname nome',
  last_name:
    'lastname lname last surname familyname efternamn nachname nom apellido apellidos sobrenome ultimonome ' +
    'subscriberlastname billinglastname',
  name:
    'name fullname namn contactname customername subscribername displayname nomecompleto nombrecompleto ' +
    'nomcomplet billingname kund kunde cliente',
  tags:
    'tags tag taggar groups group lists list segments labels etiketter customertags subscribertags listas ' +
    'etiquetas listen listes',
  birthday:
    'birthday birthdate dateofbirth dob fodd fodelsedag fodelsedatum geburtstag geburtsdatum ' +
    'anniversaire datedenaissance cumpleanos fechadenacimiento aniversario datadenascimento',
  phone:
    'phone phonenumber mobile mobilephone mobilenumber sms cell cellphone telephone tel telefon ' +
    'telefonnummer mobil mobilnummer telefono telefone celular handy whatsapp defaultaddressphone ' +
    'billingphone movil telemovel',
  status:
    'status emailmarketingconsent acceptsemailmarketing subscriptionstatus subscriberstatus emailstatus ' +
    'emailmarketing emailconsent consentstatus marketingconsent acceptsmarketing emailsubscriptionstatus ' +
    'emailmarketingstatus emailsubscribed state newsletter nyhetsbrev reklam samtycke werbung einwilligung ' +
    'infolettre consentement boletin publicidad consentimiento boletim publicidade consentimento',
  blocklist:
    'emaildisabled unsubtime cleantime unsubscribedat emailsuppressions emailblacklisted emailblacklist ' +
    'blacklisted blacklist blocklisted blocklist emailblocklisted unsubscribed isunsubscribed ' +
    'unsubscribedate optout optedout donotemail emailoptout bounced isbounced suppressed suppression ' +
    'suppressions avregistrerad abgemeldet desabonne desinscrit baja descadastrado',
  optin_at:
    'confirmtime emailmarketingconsenttimestamp consentdate consenttimestamp emailconsenttimestamp ' +
    'optindate optinat confirmedat confirmationdate consentat subscribedat subscribeddate subscriptiondate ' +
    'datesubscribed subscribedon optedinat confirmedon doubleoptindate dateofoptin',
  signup_at:
    'optintime createdat created creationdate dateadded addedtime createddate addedat addedon signupdate ' +
    'signuptime signedupat joined joinedat joindate datecreated profilecreated createdon timestampsignup ' +
    'subscriptiondatesubstack registrationdate registreringsdatum skapad createdtime signedup signedupon ' +
    'datejoined medlemsedan anmalningsdatum anmeldedatum angemeldetam registrierungsdatum ' +
    'erstelltam datedinscription inscritle datedecreation fechadealta fechaderegistro fechadeinscripcion ' +
    'fechadesuscripcion fechadecreacion datadeinscricao datadecadastro dataderegistro datadecriacao',
  optin_ip: 'confirmip confirmationip consentip ipopt',
  signup_ip: 'optinip signupip ipaddress ip ipsignup createdip subscribedip',
}

/** Headers of columns that may hold yes and no, or the date of the consent. */
const CONSENT_HEADERS = new Set(['subscribed', 'optin', 'optedin', 'consent', 'subscriber', 'emailoptin'])

/**
 * Candidates are compared by `rank` across columns, so the ranks of all lists and patterns share
 * one scale.
 */
interface Candidate {
  target: NamedTarget
  /** A lower rank is a better match. */
  rank: number
}

// Ranks of weaker matches. A header in `HEADER_SYNONYMS` has its position there as its rank, which is lower.
const RANK_BY_CONTENT = 50
/**
 * Must stay above the rank for content: a column "optin" full of dates (50) then wins `optin_at`
 * over a header that only fits a pattern (60). For the same reason a synonym list must not exceed
 * 50 words, which are ranks 0 to 49. The longest, `signup_at`, ends at 44.
 */
const RANK_BY_PATTERN = 60

/**
 * The position of a word in its list is its rank: `mail` leads to `email` with rank 3. A word may
 * stand in one list only, since a later entry in a `Map` replaces an earlier one with the same
 * key.
 */
const CANDIDATES = new Map(
  Object.entries(HEADER_SYNONYMS).flatMap(([target, keys]) =>
    keys.split(' ').map((key, rank): [string, Candidate] => [key, { target: target as NamedTarget, rank }]),
  ),
)

/** `holdsDates` says whether at least half of the column's filled cells are dates. */
export function guessTarget(header: string, holdsDates: () => boolean): Candidate | undefined {
  const key = headerKey(header)
  // The header alone does not tell a date of consent from a yes or no. "Subscribed" becomes
  // `optin_at` if its cells are dates, and otherwise `status`.
  if (CONSENT_HEADERS.has(key)) return { target: holdsDates() ? 'optin_at' : 'status', rank: RANK_BY_CONTENT }
  // This column may also hold yes and no.
  if (key === 'signedup' && !holdsDates()) return undefined
  // Must come before the patterns. `optintime` is listed under `signup_at`, but it also fits the
  // pattern below, which would make it `optin_at`. A "Signed up" column with dates is found here
  // too.
  const named = CANDIDATES.get(key)
  if (named) return named
  // Needs both a word about consent and a sign of a date, such as `lastconfirmedat`. The cells are
  // not consulted here.
  if (/optin|consent|confirm|subscri/.test(key) && /time|date|stamp|edat$|edon$|inat$/.test(key)) {
    // "Unsubscribed on" is no date of consent.
    return { target: key.includes('unsub') ? 'blocklist' : 'optin_at', rank: RANK_BY_PATTERN }
  }
  // Accepts the spellings "address" and "adress", with anything around them: `emailaddress2` is
  // not in the lists but matches here.
  return key.includes('email') && /add?ress/.test(key)
    ? { target: 'email', rank: RANK_BY_PATTERN }
    : undefined
}

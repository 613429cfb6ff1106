/**
 * Turns a text of words separated by spaces or line breaks into an array, and builds the lists
 * that the checks of addresses and of page texts compare with. `trim` matters because some
 * templates begin with a line break, which would otherwise give an empty first word. An empty text
 * still gives one empty word. In `brandWords` that would be harmful: each handle starts with an
 * empty text, so "2024" would count as a brand with a number added. The checks lower-case their
 * input before comparing, so write the words in lower case.
 */
export const splitIntoWords = (text: string): readonly string[] => text.trim().split(/\s+/)

/**
 * `validateHandle` compares these with the whole handle, both as written and without its hyphens,
 * so "s-upport" is refused as "support". A longer handle that merely contains one, such as
 * "yoga-help", isn't refused by this list. `validateSlug` doesn't use it, so "support" may be the
 * last part of a page's URL.
 */
export const reservedHandles = splitIntoWords(`
  about abuse account accounts admin administrator api app apps assets auth billing blog cdn checkout contact dashboard
  docs download email faq favicon feed files fonts forms help home img images index info legal login logout mail media new
  news null official page pages password pay payment payments brindlemark brindlemail brindlechat brindlesocial pricing
  privacy profile recover recovery register report reset robots root secure security settings signin signup sitemap static
  status support team terms undefined update verify verification wallet webhook webhooks www`)

/** Refused in the address of a landing page or workspace, as in "saga-login". */
export const hardWords = splitIntoWords(
  'login signin logon password passwords verify verification wallet 2fa otp',
)

/**
 * An address with two of these, as in "account-support", looks like phishing. So does one beside a brand, as in
 * "paypal-help".
 */
export const sensitiveWords = [
  ...hardWords,
  ...splitIntoWords(`
    verified support secure security account accounts billing recovery recover appeal appeals copyright help helpdesk
    unlock suspended suspension restore restricted violation official authenticate auth team badge center centre care
    reset bank banking refund claim prize giveaway`),
]

/** Words that look like phishing only beside a brand, as in "paypal-notice". */
export const contextWords = splitIntoWords('business suite review policy notice alert creators service')

/**
 * Besides being one of the `brandWords`, this is searched for anywhere in a handle once the
 * hyphens are gone, so "brindlemark-fan" is refused as a handle but allowed as a slug.
 */
export const PRODUCT_WORD = 'brindlemark'

/**
 * Write a name of several words without hyphens, since `looksLikeBrandHandle` joins the parts of a
 * handle before it compares them. Short names such as "ig" are also tried as the start of a
 * handle, but there the rest must be "hq" or one to four digits: "ig24" matches and "igloo"
 * doesn't.
 */
export const brandWords = splitIntoWords(`
  instagram insta ig facebook fb meta whatsapp messenger google gmail youtube tiktok linktree paypal venmo cashapp zelle
  coinbase binance metamask apple appleid icloud microsoft office365 outlook netflix amazon wellsfargo bankofamerica chase
  irs usps fedex dhl ups onlyfans snapchat telegram twitter linkedin pinterest shopify stripe threads ${PRODUCT_WORD}`)

/** Country codes and abbreviations that fake addresses add to a brand, as in "paypal-us". */
export const countrySuffixes = splitIntoWords(`
  ad ae af ag ai al am ao aq ar as at au aw ax az ba bb bd be bf bg bh bi bj bl bm bn bo bq br bs bt bv bw by bz ca cc cd
  cf cg ch ci ck cl cm cn co cr cu cv cw cx cy cz de dj dk dm do dz ec ee eg eh er es et fi fj fk fm fo fr ga gb gd ge gf
  gg gh gi gl gm gn gp gq gr gs gt gu gw gy hk hm hn hr ht hu id ie il im in io iq ir is it je jm jo jp ke kg kh ki km kn
  kp kr kw ky kz la lb lc li lk lr ls lt lu lv ly ma mc md me mf mg mh mk ml mm mn mo mp mq mr ms mt mu mv mw mx my mz na
  nc ne nf ng ni nl no np nr nu nz om pa pe pf pg ph pk pl pm pn pr ps pt pw py qa re ro rs ru rw sa sb sc sd se sg sh si
  sj sk sl sm sn so sr ss st sv sx sy sz tc td tf tg th tj tk tl tm tn to tr tt tv tw tz ua ug um us uy uz va vc ve vg vi
  vn vu wf ws ye yt za zm zw
  uk eu
  usa uae gbr can aus deu ger swe nor dnk fin fra esp ita nld bra mex ind jpn kor chn zaf nga irl nzl che aut bel pol prt
  tur arg col chl phl idn mys sgp tha`)

/**
 * Each pair has the imitation first and the imitated letter second, as in "he1p" for "help" or
 * "confirrn" for "confirm". A digit has a single reading here: "1" is an "l", not an "i".
 */
export const lookalikeSubstitutions = [
  ['0', 'o'],
  ['1', 'l'],
  ['3', 'e'],
  ['4', 'a'],
  ['5', 's'],
  ['7', 't'],
  ['8', 'b'],
  ['rn', 'm'],
  ['vv', 'w'],
] as const

/**
 * The two strings are matched by position, so a new letter and its Latin counterpart must be added
 * at the same index; a shift by one would give each later letter a wrong reading. The fourth
 * letter, the Cyrillic "р", becomes "p", for example.
 */
export const lookalikeLetters: ReadonlyMap<string, string> = new Map(
  Array.from('аеорсухктімнвгпѕјһԁԛԝӏүѵαορικυτχηγωενıɑɡ', (letter, at) => [
    letter,
    'aeopcyxktimhbrnsjhdqwlyvaopikutxnyweviag'.charAt(at),
  ]),
)

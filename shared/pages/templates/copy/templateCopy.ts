type Texts<Key extends string> = Record<Key, string>

type Quote = 'quote' | 'qName' | 'qDetail'
type Questions = 'faqH' | 'q1' | 'q2' | 'q3' | 'answer'
type LandingTexts<Key extends string> = Texts<'slug' | 'heading' | 'text' | Key>

/**
 * The texts of the page templates in one language. `checkPage` reports an error until members have replaced what is in
 * [brackets].
 *
 * A capital letter at the end of a key says what the text is: H a heading, E the small text above a heading, T a text,
 * V a value, L a label and B a button. Numbered keys are the items of a list: links (l), questions (q), steps (s),
 * offers (o), reasons (r) or the contents of a free guide (i).
 */
export interface TemplateCopy {
  'bio-minimal': Texts<'name' | 'line' | 'l1' | 'l2' | 'l3' | 'l4'>
  'bio-photo': Texts<'eyebrow' | 'name' | 'line' | 'l1' | 'l1sub' | 'l2' | 'l3' | 'l4' | 'posts'>
  'class-signup': LandingTexts<
    | 'eyebrow'
    | 'cta'
    | 'infoH'
    | 'when'
    | 'whenV'
    | 'where'
    | 'studio'
    | 'address'
    | 'bring'
    | 'bringV'
    | 'bringT'
    | 'price'
    | 'priceV'
    | Quote
    | 'formH'
    | 'formT'
    | Questions
  >
  'lead-magnet': LandingTexts<
    | 'eyebrow'
    | 'cta'
    | 'insideH'
    | 'i1'
    | 'i2'
    | 'i3'
    | 'i4'
    | Quote
    | 'formH'
    | 'formT'
    | 'formB'
    | 'aboutE'
    | 'aboutName'
    | 'aboutT'
  >
  'product-launch': LandingTexts<
    'eyebrow' | 'buy' | 'alt' | 'whyH' | 'r1' | 'r2' | 'r3' | 'rT' | Quote | Questions
  >
  'coach-booking': LandingTexts<
    | 'eyebrow'
    | 'cta'
    | 'offersH'
    | 'price'
    | 'o1'
    | 'o2'
    | 'o3'
    | 'oT'
    | Quote
    | 'aboutE'
    | 'aboutName'
    | 'aboutT'
  >
  'studio-intro': LandingTexts<
    | 'eyebrow'
    | 'cta'
    | 'stepsH'
    | 's1'
    | 's1T'
    | 's2'
    | 's2T'
    | 's3'
    | 's3T'
    | 'alt'
    | 'formT'
    | Questions
    | 'address'
    | 'hours'
  >
  'cafe-menu': LandingTexts<
    | 'eyebrow'
    | 'order'
    | 'menuH'
    | 'dish'
    | 'price'
    | 'dishT'
    | 'alt'
    | 'hoursH'
    | 'weekdays'
    | 'weekdayHours'
    | 'weekend'
    | 'weekendHours'
    | 'findL'
    | 'address'
    | 'map'
  >
  newsletter: LandingTexts<'eyebrow' | 'formT' | 'formB' | 'recentH' | 'letter' | Quote>
  waitlist: LandingTexts<'eyebrow' | 'formH' | 'formT' | 'formB' | 'who'>
}

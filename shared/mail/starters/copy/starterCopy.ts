/**
 * The texts of the ready-made e-mails that a member can start from, in one language. `NAME_MARK` stands for the
 * business's name. [Brackets] mark details that the member has to fill in. `photo` is the alternative text of a photo.
 */
export interface StarterCopy {
  /** Replaces `NAME_MARK` if the business has no name. */
  noName: string
  newsletter: Opening & {
    eyebrow: string
    lead: string
    photo: string
    story1: string
    story1Text: string
    button: string
    colA: Titled & { photo: string }
    colB: Titled & { photo: string }
    notesLabel: string
    notes: string
    signoff: string
  }
  announcement: Opening & {
    eyebrow: string
    photo: string
    body: string
    infoA: Labelled
    infoB: Labelled
    button: string
    terms: string
    /**
     * `photoGeneric` and `termsGeneric` replace `photo` and `terms` if the business's industry has an announcement of
     * its own. `photo` and `terms` only suit the default one, which says that the business moves to another street.
     */
    photoGeneric: string
    termsGeneric: string
  }
  launch: Opening & {
    eyebrow: string
    lead: string
    button: string
    photo: string
    whatTitle: string
    stats: Three<Figure>
    body: string
    button2: string
    small: string
  }
  sale: Subject & {
    eyebrow: string
    big: string
    sub: string
    codeLabel: string
    code: string
    codeNote: string
    button: string
    body: string
    colA: Product
    colB: Product
    small: string
  }
  event: Opening & {
    eyebrow: string
    lead: string
    details: Three<Labelled>
    button: string
    photo: string
    bringTitle: string
    bring: string
    small: string
  }
  schedule: Opening & {
    eyebrow: string
    lead: string
    days: [Day, Day, Day, Day, Day, Day, Day]
    newLabel: string
    newTitle: string
    newText: string
    button: string
    small: string
  }
  welcome: Opening & {
    lead: string
    steps: Three<Titled & { number: string }>
    button: string
    promise: string
    signoff: string
  }
  winback: Opening & {
    lead: string
    offerLabel: string
    offerTitle: string
    offerText: string
    button: string
    newTitle: string
    news: [Titled, Titled]
    small: string
  }
  story: Opening & {
    eyebrow: string
    lead: string
    photo: string
    quote: string
    who: string
    stats: Three<Figure>
    whatTitle: string
    body: string
    button: string
    small: string
  }
  letter: Opening & {
    eyebrow: string
    body: string
    quote: string
    body2: string
  }
}

interface Subject {
  subject: string
  preheader: string
}

interface Opening extends Subject {
  title: string
}

interface Titled {
  title: string
  text: string
}

interface Labelled {
  label: string
  value: string
}

interface Figure {
  number: string
  label: string
}

interface Product {
  photo: string
  title: string
  price: string
  button: string
}

interface Day {
  /** A short name, because the column is narrow on a phone. */
  day: string
  date: string
  /** One class in each line. */
  classes: string
}

type Three<Item> = [Item, Item, Item]

/**
 * The texts of the starter e-mails in one language, in the markup of `parseMailText`. `NAME_MARK` stands for the
 * business's name. What its owner has to fill in stands in [brackets]: `checkMail` lets none of them go out. A photo's
 * text says which one to choose, and stays as what is read where pictures are off.
 */
export interface StarterCopy {
  /** Stands in for a name that is not known. */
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
    /** These two go with whatever else is announced. */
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
    /** Their values have two lines. */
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
  /** Short: on a phone it has a third of the width. */
  day: string
  date: string
  /** One a line. */
  classes: string
}

type Three<Item> = [Item, Item, Item]

/*
 * Holds the messages that members see when a page operation is refused, by language and then by
 * code. Callers pass the whole table to `refuseWith` along with a code, such as 'takenSlug'.
 * Values for placeholders go in the same call, as with `{n}` for the page limit.
 */
import type { MainLanguage } from '../../../shared/locales.ts'

/**
 * Both languages must have the same codes. `satisfies` checks that each language is present and
 * that the texts are strings, but not that the codes match, so a code added to one language has to
 * be added to the other by hand. A placeholder must keep its name in both: `createPage` passes
 * `n`, so `{n}` can't be renamed in one text alone.
 */
export const REFUSALS = {
  en: {
    gone: 'This page has been deleted.',
    takenDown:
      'Brindlemark took this page down. Until we put it back, you cannot publish, move, take offline or delete it.',
    offline: 'The page has been taken offline in the meantime. Publish again if you want it to be live.',
    suspended: 'This workspace is suspended, so nothing can be published.',
    off: 'Landing pages are not switched on for this workspace.',
    unreadable: 'One of the photos cannot be read. Choose another one, and publish again.',
    tooMany:
      'You have {n} pages, which is as many as there can be. Delete one that you no longer need, and try again.',
    secondBio: 'There is a link in bio page already. Reload the page to see it.',
    noSlug: 'Your link in bio page has your own address. Change that on the Landing pages screen.',
    badSlug: 'That address is not available. Pick words that say what the page is about.',
    takenSlug: 'Another page of yours has this address. Choose another one.',
  },
  sv: {
    gone: 'Sidan har tagits bort.',
    takenDown:
      'Brindlemark har tagit ner sidan. Tills vi lägger upp den igen kan du inte publicera, flytta, avpublicera eller ta bort den.',
    offline: 'Sidan har avpublicerats under tiden. Publicera igen om du vill att den ska synas.',
    suspended: 'Arbetsytan är avstängd, så inget kan publiceras.',
    off: 'Landningssidor är inte påslagna för den här arbetsytan.',
    unreadable: 'En av bilderna går inte att läsa. Välj en annan och publicera igen.',
    tooMany:
      'Du har {n} sidor, och fler än så går det inte att ha. Ta bort en som du inte behöver längre och försök igen.',
    secondBio: 'Det finns redan en sida för länken i bio. Ladda om så ser du den.',
    noSlug: 'Sidan för länken i bio har din egen adress. Den ändrar du under Landningssidor.',
    badSlug: 'Den adressen går inte att få. Välj ord som säger vad sidan handlar om.',
    takenSlug: 'En annan av dina sidor har den adressen. Välj en annan.',
  },
} satisfies Record<MainLanguage, Record<string, string>>

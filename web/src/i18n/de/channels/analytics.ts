/*
 * Supplies German texts for channel statistics: figures, weekday and type names, and sentences
 * that state what works best. The insight sentences are assembled from parts, with short entries
 * such as caption lengths and themes written to fit into longer templates. Other texts explain why
 * something is still empty, since snapshots and theme sorting happen overnight.
 */
import type { analytics as analyticsEn } from '../../en/channels/analytics.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The length words are capitalised, inflected adjectives because they open a sentence: "Kurze"
 * gives "Kurze Captions funktionieren bei dir am besten." In the comparisons the letter x after
 * {x} is part of the text, so the value 2 becomes "2x" and must be passed without its own x.
 * {other} in the theme comparison is the second theme, not the entry for miscellaneous posts. A
 * count of 1 needs nPosts1 ("1 Beitrag"), other counts nPosts ("4 Beiträge"). Weekday keys stand
 * in alphabetical order, so iterating over them does not give the order of the week.
 */
export const analytics: LanguagePackTexts<typeof analyticsEn> = {
  'analytics.accountsEngaged7d': 'Konten mit Interaktionen, 7 Tage',
  'analytics.avgReach': 'Durchschnittliche Reichweite pro Beitrag',
  'analytics.day.fri': 'Fr',
  'analytics.day.mon': 'Mo',
  'analytics.day.sat': 'Sa',
  'analytics.day.sun': 'So',
  'analytics.day.thu': 'Do',
  'analytics.day.tue': 'Di',
  'analytics.day.wed': 'Mi',
  'analytics.days': '{n} Tage',
  'analytics.emptyText':
    'Tippe auf Aktualisieren, um jetzt den ersten Snapshot zu holen. Ab morgen passiert das jede Nacht von selbst.',
  'analytics.emptyTitle': 'Noch keine Snapshots',
  'analytics.followersOnline': '{n} Follower online',
  'analytics.insightCtaLess':
    'Beiträge ohne Call-to-Action bekommen {x}x so viele Interaktionen wie Beiträge mit einem.',
  'analytics.insightCtaMore':
    'Beiträge mit einem klaren nächsten Schritt bekommen {x}x so viele Interaktionen wie Beiträge ohne einen.',
  'analytics.insightDay': 'Dein bester Wochentag ist {day} (etwa {n} Interaktionen pro Beitrag).',
  'analytics.insightLength': '{len} Captions funktionieren bei dir am besten.',
  'analytics.insightSlots':
    'Deine besten Zeiten zum Posten, nach deinen bisherigen Beiträgen: {slots}. Gezählt sind die Beiträge zu dieser Stunde, nicht die des ganzen Tages.',
  'analytics.insightTheme':
    'Beiträge zum Thema {theme} bekommen {x}x so viele Interaktionen wie Beiträge zum Thema {other}.',
  'analytics.insightType': '{type}-Beiträge bekommen {x}x so viele Interaktionen wie der Durchschnitt.',
  'analytics.len.long': 'Lange',
  'analytics.len.medium': 'Mittellange',
  'analytics.len.short': 'Kurze',
  'analytics.nPosts': '{n} Beiträge',
  'analytics.nPosts1': '{n} Beitrag',
  'analytics.noChannelsTitle': 'Verbinde zuerst einen Kanal',
  'analytics.noText': '(kein Text)',
  'analytics.nothingToRefresh': 'Deine Kanäle liefern keine eigenen Zahlen.',
  'analytics.profileViews7d': 'Profilbesuche, 7 Tage',
  'analytics.refresh': 'Aktualisieren',
  'analytics.refreshed': 'Aktualisierte Kanäle: {ok}{failed} fehlgeschlagen.',
  'analytics.subtitle': 'Follower und Interaktionen pro Kanal. Snapshots gibt es jede Nacht.',
  'analytics.theme.behind_scenes': 'Hinter den Kulissen',
  'analytics.theme.community': 'Community',
  'analytics.theme.education': 'Wissen',
  'analytics.theme.event': 'Event oder Kurs',
  'analytics.theme.inspiration': 'Inspiration',
  'analytics.theme.offer': 'Angebot',
  'analytics.theme.other': 'Sonstiges',
  'analytics.themesPending':
    'Die Themen siehst du morgen, wenn deine Beiträge über Nacht nach Themen sortiert wurden.',
  'analytics.title': 'Statistiken',
  'analytics.type.carousel': 'Karussell',
  'analytics.type.image': 'Bild',
  'analytics.type.post': 'Beitrag',
  'analytics.type.video': 'Video',
}

/*
 * Supplies the French wording for channel statistics: follower and engagement figures, insight
 * sentences, and the short labels for days, lengths, themes and post types. Insight sentences are
 * templates whose tokens take numbers or labels. Other entries explain why something is absent,
 * for instance before the first nightly reading or before posts have been sorted by theme. The
 * table is constant data, checked against the English one's type.
 */
import type { analytics as analyticsEn } from '../../en/channels/analytics.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Keys are in alphabetical order, so Friday comes before Monday and the order of entries must not
 * be taken as the order of the week. In the insights, {x} is a ratio followed by a literal x: 2
 * gives « 2x l’engagement ». The two call-to-action insights run in opposite directions, one for
 * posts without a call doing better and one for posts with it, so they cannot be swapped. Post
 * counts have a separate singular entry, giving « 1 publication » against « 3 publications ». The
 * empty-state text quotes « Actualiser », which is also the refresh label.
 */
export const analytics: LanguagePackTexts<typeof analyticsEn> = {
  'analytics.accountsEngaged7d': 'Comptes ayant interagi, 7 jours',
  'analytics.avgReach': 'Couverture moyenne par publication',
  'analytics.day.fri': 'Ven',
  'analytics.day.mon': 'Lun',
  'analytics.day.sat': 'Sam',
  'analytics.day.sun': 'Dim',
  'analytics.day.thu': 'Jeu',
  'analytics.day.tue': 'Mar',
  'analytics.day.wed': 'Mer',
  'analytics.days': '{n} jours',
  'analytics.emptyText':
    'Cliquez sur Actualiser pour faire le premier relevé maintenant. À partir de demain, il se fera tout seul chaque nuit.',
  'analytics.emptyTitle': 'Aucun relevé pour l’instant',
  'analytics.followersOnline': '{n} abonnés en ligne',
  'analytics.insightCtaLess':
    'Les publications sans appel à l’action obtiennent {x}x l’engagement de celles qui en ont un.',
  'analytics.insightCtaMore':
    'Les publications qui disent clairement quoi faire ensuite obtiennent {x}x l’engagement des autres.',
  'analytics.insightDay':
    'Votre meilleur jour de la semaine : {day} (environ {n} interactions par publication).',
  'analytics.insightLength': 'Les légendes de longueur {len} fonctionnent le mieux pour vous.',
  'analytics.insightSlots':
    'Vos meilleurs moments pour publier, d’après votre historique : {slots}. Ils tiennent compte des publications de cette heure, pas de toute la journée.',
  'analytics.insightTheme':
    'Les publications sur le thème {theme} obtiennent {x}x l’engagement de celles sur le thème {other}.',
  'analytics.insightType': 'Les publications de type {type} obtiennent {x}x l’engagement moyen.',
  'analytics.len.long': 'Longue',
  'analytics.len.medium': 'Moyenne',
  'analytics.len.short': 'Courte',
  'analytics.nPosts': '{n} publications',
  'analytics.nPosts1': '{n} publication',
  'analytics.noChannelsTitle': 'Connectez d’abord un canal',
  'analytics.noText': '(sans texte)',
  'analytics.nothingToRefresh': 'Vos canaux ne fournissent pas de chiffres.',
  'analytics.profileViews7d': 'Visites du profil, 7 jours',
  'analytics.refresh': 'Actualiser',
  'analytics.refreshed': 'Canaux mis à jour : {ok}{failed} en échec.',
  'analytics.subtitle': 'Abonnés et engagement par canal. Un relevé est fait chaque nuit.',
  'analytics.theme.behind_scenes': 'Coulisses',
  'analytics.theme.community': 'Communauté',
  'analytics.theme.education': 'Conseils',
  'analytics.theme.event': 'Événement ou cours',
  'analytics.theme.inspiration': 'Inspiration',
  'analytics.theme.offer': 'Offre',
  'analytics.theme.other': 'Autre',
  'analytics.themesPending':
    'Les thèmes apparaîtront après le prochain relevé de la nuit, une fois vos publications triées par thème.',
  'analytics.title': 'Statistiques',
  'analytics.type.carousel': 'Carrousel',
  'analytics.type.image': 'Image',
  'analytics.type.post': 'Publication',
  'analytics.type.video': 'Vidéo',
}

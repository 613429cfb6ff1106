/*
 * Supplies the French texts for channel statistics, from totals over several channels down to the
 * figures of a single one. Labels name a figure, and the matching Sub texts say what it is
 * measured against, such as a period, a number of posts or 100 followers. Other texts explain a
 * gap: too few nights of readings, too few posts, an approval still pending or a platform that
 * supplies nothing. The stats.why texts give that reason per platform, with stats.why.other as the
 * wording that names none.
 */
import type { stats as statsEn } from '../../en/channels/stats.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Singular forms end in 1 here, not in .one: stats.comment1 and stats.comments differ by an s,
 * while stats.like1 and stats.likes match because "j’aime" does not change in the plural.
 * stats.followersSub1 and stats.fromRange1 have the 1 written in, so they fit no other count. The
 * rate is per post and per 100 followers: 30 likes and comments per post with 1000 followers is a
 * rate of 3. In stats.byWeekdayAll, 1 means average, so 2 is twice the usual. stats.fromRange
 * describes posts within {days}, whereas stats.fromNewest counts the latest posts whatever their
 * age.
 */
export const stats: LanguagePackTexts<typeof statsEn> = {
  'stats.overview': 'Tous les canaux',
  'stats.overviewText': 'Les {n} derniers jours, tous canaux confondus.',
  'stats.followers': 'Abonnés',
  'stats.followersSub': 'Sur {n} canaux',
  'stats.followersSub1': 'Sur 1 canal',
  'stats.changeIn': '{n} en {days} jours',
  'stats.noChangeYet': 'L’évolution s’affiche après deux nuits de relevés.',
  'stats.posts': 'Publications',
  'stats.postsSub': 'Dont {n} avec Brindlemark',
  'stats.postsAtLeast': 'au moins {n}',
  'stats.engagement': 'J’aime et commentaires',
  'stats.engagementSub': '{n} par publication',
  'stats.rate': 'Taux d’engagement',
  'stats.rateSub': 'J’aime et commentaires par publication, pour 100 abonnés',
  'stats.reach': 'Couverture par jour',
  'stats.reachSub': 'Personnes qui ont vu vos publications, en moyenne par jour',
  'stats.noData': 'Aucune donnée',
  'stats.noEngagement': 'Seuls Instagram et Facebook fournissent les j’aime et les commentaires.',
  'stats.noReach': 'Aucun de vos canaux ne fournit encore la couverture.',
  'stats.top': 'Meilleures publications',
  'stats.topText':
    'Les publications qui ont reçu le plus de j’aime et de commentaires ces {n} derniers jours.',
  'stats.topEmpty': 'Aucune publication avec des j’aime ou des commentaires sur cette période.',
  'stats.like1': '{n} j’aime',
  'stats.likes': '{n} j’aime',
  'stats.comment1': '{n} commentaire',
  'stats.comments': '{n} commentaires',
  'stats.reachOf': 'couverture : {n}',
  'stats.open': 'Ouvrir la publication',
  'stats.bestTimes': 'Meilleurs moments pour publier',
  'stats.bestTimesText':
    'À ces moments-là, vos publications ont reçu plus de j’aime et de commentaires que d’habitude. Les heures sont dans le fuseau horaire de votre espace de travail.',
  'stats.bestTimesEmpty':
    'Pas encore assez de publications. Un moment s’affiche ici dès que vous y avez publié au moins deux fois.',
  'stats.lift': '{x} fois votre moyenne',
  'stats.byWeekdayAll':
    'J’aime et commentaires par jour de la semaine, par rapport à votre moyenne (1 = dans la moyenne)',
  'stats.bestTimesDays':
    'Les barres comptent toutes les publications d’un jour. Un bon moment peut donc tomber un jour plus faible dans l’ensemble.',
  'stats.compare': 'Vos canaux côte à côte',
  'stats.col.channel': 'Canal',
  'stats.col.followers': 'Abonnés',
  'stats.col.change': 'Évolution',
  'stats.col.posts': 'Publications',
  'stats.col.perPostLong': 'J’aime et commentaires par publication',
  'stats.col.reach': 'Couverture par jour',
  'stats.channels': 'Canal par canal',
  'stats.asOf': 'Chiffres du {date}',
  'stats.noSnapshot':
    'Aucun chiffre pour ce canal pour l’instant. Cliquez sur Actualiser, ou attendez cette nuit.',
  'stats.postsByBrindlemark': 'Publiées par Brindlemark',
  'stats.inDays': 'ces {n} derniers jours',
  'stats.postsInPeriod': 'Publications',
  'stats.totalPosts': '{n} au total',
  'stats.monthlyViews': 'Vues par mois',
  'stats.perPost': 'J’aime et commentaires par publication',
  'stats.followerTrend': 'Abonnés',
  'stats.reachTrend': 'Couverture par jour',
  'stats.lineWaits': 'La courbe commence après deux nuits de relevés.',
  'stats.reachPending': 'La couverture nécessite l’approbation de Meta. Brindlemark l’a demandée le {date}.',
  'stats.reachMissing': 'La plateforme n’a pas envoyé la couverture de ce compte.',
  'stats.byWeekday': 'J’aime et commentaires par publication, selon le jour',
  'stats.byHour': 'J’aime et commentaires par publication, selon l’heure',
  'stats.byType': 'J’aime et commentaires par publication, selon le type',
  'stats.byTheme': 'J’aime et commentaires par publication, selon le thème',
  'stats.onlineByHour': 'Quand vos abonnés sont en ligne',
  'stats.what': 'Ce que fournit ce canal',
  'stats.why.pinterest':
    'Pinterest fournit les abonnés et les vues par mois. Les j’aime et les vues de chaque épingle ne sont pas encore dans Brindlemark.',
  'stats.why.threads':
    'Les chiffres de Threads nécessitent une autorisation de Meta que Brindlemark n’a pas encore demandée. Vous voyez ce que Brindlemark a publié.',
  'stats.why.tiktok':
    'Les chiffres de TikTok nécessitent une autorisation de TikTok que Brindlemark n’a pas encore demandée. Vous voyez ce que Brindlemark a publié.',
  'stats.why.linkedin':
    'LinkedIn ne fournit ses chiffres qu’aux applications qu’il a approuvées pour cela. Vous voyez ce que Brindlemark a publié.',
  'stats.why.youtube':
    'Les chiffres de YouTube nécessitent une autorisation de Google que Brindlemark n’a pas encore demandée. Vous voyez ce que Brindlemark a publié.',
  'stats.why.x':
    'X fait payer chaque chiffre qu’il fournit, donc Brindlemark ne les lit pas. Vous voyez ce que Brindlemark a publié.',
  'stats.why.other':
    'Cette plateforme ne fournit aucun chiffre à Brindlemark. Vous voyez ce que Brindlemark a publié.',
  'stats.onlyPosts': 'Seulement ce que Brindlemark a publié',
  'stats.noChannelsText':
    'Connectez Instagram, Facebook ou un autre canal dans Canaux. Les chiffres arrivent chaque nuit.',
  'stats.changeSince': '{n} depuis le {date}',
  'stats.engagementNewest': '{n} par publication, sur vos {posts} dernières publications',
  'stats.fromRange': 'Sur {n} publications des {days} derniers jours',
  'stats.fromRange1': 'Sur 1 publication des {days} derniers jours',
  'stats.fromNewest': 'Sur vos {n} dernières publications',
}

/**
 * Where a member adds a DNS record on the provider's web site. `add`, `nameField` and `valueField` are the labels of
 * the button and the two fields there.
 */
export interface DnsProvider {
  /**
   * `MailDomain.dnsProvider` refers to this id, so a changed id no longer matches the domains
   * stored with the old one.
   */
  id: string
  name: string
  /** How the names of the provider's name servers end, without digits: "awsdns-.com" for "ns-12.awsdns-34.com". */
  nameServers: readonly string[]
  /**
   * The page where the member starts. `path` tells how to go on from there.
   */
  url: string
  /**
   * The steps to click, separated by " > ". "your domain" stands for the member's own domain.
   */
  path: string
  /**
   * This label and the two below are missing for some providers, and "hostinger" has only this
   * one, so each needs its own check before use.
   */
  add?: string
  nameField?: string
  valueField?: string
  /** Whether the records work only with the provider's proxy switched off. */
  noProxy?: boolean
}

/**
 * Write the endings in `nameServers` in lower case, without digits and without a leading dot, or
 * they will never match. If two providers' endings fit the same servers, the one that comes first
 * here wins.
 */
export const DNS_PROVIDERS: readonly DnsProvider[] = [
  {
    id: 'cloudflare',
    name: 'Cloudflare',
    nameServers: ['ns.cloudflare.com'],
    url: 'https://dash.cloudflare.com',
    path: 'your domain > DNS > Records',
    add: 'Add record',
    nameField: 'Name',
    valueField: 'Target',
    noProxy: true,
  },
  {
    id: 'godaddy',
    name: 'GoDaddy',
    nameServers: ['domaincontrol.com'],
    url: 'https://dcc.godaddy.com/control/portfolio',
    path: 'Domain Portfolio > your domain > DNS',
    add: 'Add New Record',
    nameField: 'Name',
    valueField: 'Value',
  },
  {
    id: 'namecheap',
    name: 'Namecheap',
    nameServers: ['registrar-servers.com'],
    url: 'https://ap.www.namecheap.com/domains/list',
    path: 'Domain List > Manage > Advanced DNS',
    add: 'Add New Record',
    nameField: 'Host',
    valueField: 'Value',
  },
  {
    id: 'squarespace',
    name: 'Squarespace',
    nameServers: ['squarespacedns.com', 'googledomains.com'],
    url: 'https://account.squarespace.com/domains',
    path: 'Domains > your domain > DNS > Custom records',
    add: 'Add record',
    nameField: 'Host',
    valueField: 'Data',
  },
  {
    id: 'wix',
    name: 'Wix',
    nameServers: ['wixdns.net'],
    url: 'https://manage.wix.com/account/domains',
    path: 'Domains > your domain > Manage DNS records',
    add: 'Add record',
    nameField: 'Host name',
    valueField: 'Value',
  },
  {
    id: 'route53',
    name: 'Amazon Route 53',
    nameServers: ['awsdns-.com'],
    url: 'https://console.aws.amazon.com/route53/v2/hostedzones',
    path: 'Hosted zones > your domain',
    add: 'Create record',
    nameField: 'Record name',
    valueField: 'Value',
  },
  {
    id: 'porkbun',
    name: 'Porkbun',
    nameServers: ['porkbun.com'],
    url: 'https://porkbun.com/account/domains',
    path: 'Domain Management > your domain > DNS',
    add: 'Add',
    nameField: 'Host',
    valueField: 'Answer',
  },
  {
    id: 'ionos',
    name: 'IONOS',
    nameServers: ['ui-dns.com'],
    url: 'https://my.ionos.com/domains',
    path: 'Domains & SSL > your domain > DNS',
    add: 'Add record',
    nameField: 'Host name',
    valueField: 'Points to',
  },
  {
    id: 'hostinger',
    name: 'Hostinger',
    nameServers: ['dns-parking.com'],
    url: 'https://hpanel.hostinger.com/domains',
    path: 'Domains > your domain > DNS / Nameservers',
    add: 'Add Record',
  },
  {
    id: 'onecom',
    name: 'one.com',
    nameServers: ['one.com'],
    url: 'https://www.one.com/admin',
    path: 'Advanced settings > DNS settings',
  },
  {
    id: 'loopia',
    name: 'Loopia',
    nameServers: ['loopia.se'],
    url: 'https://customerzone.loopia.se',
    path: 'your domain > DNS editor',
  },
  {
    id: 'oderland',
    name: 'Oderland',
    nameServers: ['oderland.com', 'oderland.se'],
    url: 'https://client.oderland.se',
    path: 'cPanel > Zone Editor',
  },
]

/**
 * One matching server is enough, so a single ending can do for a provider whose servers have names
 * under several top-level domains, such as Route 53. Returns undefined for an empty list or if no
 * server is known.
 */
export const findDnsProvider = (nameServers: readonly string[]): DnsProvider | undefined =>
  DNS_PROVIDERS.find((provider) =>
    nameServers.some((server) => {
      // Brings a name into the form of the endings, without the final dot of a fully qualified
      // name: "NS-2048.awsdns-64.com." becomes "ns-.awsdns-.com", which ends with ".awsdns-.com".
      const name = server.toLowerCase().replace(/\.$/, '').replace(/\d/g, '')
      // The added dot makes the ending start at a whole label. Without it, "ns1.someone.com" would
      // count as a server of one.com.
      return provider.nameServers.some((end) => name.endsWith(`.${end}`))
    }),
  )

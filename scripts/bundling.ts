// How the build is cut into files. Left to itself, the bundler makes a script and a style sheet of every icon
// and control that two pages share, and a page then takes sixty requests. docs/performance.md has the figures.
import icons from '@iconify-json/mdi/info.json' with { type: 'json' }
import type { Plugin, Rolldown } from 'vite'

/**
 * Vant makes its components with these, and Capacitor its plugins. Unless they count as pure, a picker brings tabs and a
 * carousel along, and the app a plugin for cookies.
 */
export const PURE_FUNCTIONS = ['defineComponent', 'withInstall', 'createNamespace', 'registerPlugin']

/** What only some pages need, or what brings a library along. */
const NOT_FOR_ALL =
  /index\.ts|\/(form|tree|map|search)\/|upload|film|PagedList|VirtualRows|selection|shared-form|lay-over|TickRow|deliberate|DropDown|HeadingPage|pickers|Popup[A-Z]|lunar|wheels|RichText|[cC]hart|[qQ]r-?[cC]ode|Carousel|mall-codes/
const sharedIn = (folders: RegExp) => (id: string) => folders.test(id) && !NOT_FOR_ALL.test(id)

const FEATURE = /src\/modules\/([^/]+\/[^/]+)\/[^?]*\.ts$/
/** What every page has already, or what weighs next to nothing. */
const AT_HAND = /node_modules\/(vue|dayjs)\/|src\/(common|runtime|store|network\/http)\/|icon-copy/

/** A feature's rules, links and codes are many and tiny, and bring nothing along: those that pages share are one file. */
function plainPartsOf(id: string, graph: Rolldown.ChunkingContext) {
  const feature = FEATURE.exec(id)?.[1]
  const isPlain = (part: string, seen: string[]): boolean =>
    AT_HAND.test(part) ||
    seen.includes(part) ||
    (FEATURE.exec(part)?.[1] === feature &&
      !!graph.getModuleInfo(part)?.importedIds.every((next) => isPlain(next, [...seen, part])))
  return feature && isPlain(id, []) ? `${feature.replace('/', '-')}-parts` : null
}

/** Files of the mall, or of its API, by their names with blanks between. */
const inMall = (names: string) =>
  new RegExp(`/mall(-api)?/(.*/)?(${names.split(/\s+/).join('|')})\\.(ts|vue)`)

/**
 * The mall's home pages, goods page and checkout are the heaviest of all, so what they share is cut by which of
 * them needs it. `npm run bench -- page-code` shows what a change here does to them.
 */
const MALL_BUNDLES: Rolldown.CodeSplittingGroup[] = [
  {
    name: 'mall-kit',
    test: inMall(`MallPage PagePart page-part PageFooter EmptyPage PagerView TabStrip DropPanel IconBar GoodsPicture UserAvatar
      PointsPrice CouponList CouponRow use-take-coupon use-mall-remote use-pager use-scrolled-past formats toggles
      goods coupons promotions`),
  },
  { name: 'mall-goods', test: inMall('MallCarousel MerHome TitleBox SvipPrice customer-service') },
  {
    name: 'mall-shelves',
    test: inMall('RecommendGoods MerCard LikeButton FoldingTabs ShopPlate BackCapsule use-shop'),
  },
  { name: 'mall-shop', test: inMall('CouponAndClassify shop-ground contact-shop use-promoter') },
  { name: 'mall-staff-api', test: /mall-api\/staff[\w-]*\.ts/ },
  { name: 'mall-api', test: /mall-api\/|mall\/kit\/(order|copy-text|write)\.ts/, minShareCount: 2 },
  { name: 'mall-money', test: inMall('ShopMoney') },
  { name: 'mall-order-goods', test: inMall('OrderGoods checkout-rules') },
  { name: 'mall-pay', test: inMall('use-pay') },
  { name: 'mall-uploads', test: inMall('MallPictures') },
  { name: 'mall-addresses', test: inMall('addresses/address addresses/events regions/levels') },
]

/** Each of these is one file, with all that it imports and no earlier one has taken. */
export const BUNDLES: Rolldown.CodeSplittingGroup[] = [
  { name: 'app', tags: ['$initial'] },
  { name: 'kit', test: sharedIn(/src\/(common|runtime|page-kit)\//), minShareCount: 10 },
  { name: 'shell', test: /shell\/(routes\.ts|.*\/(LaunchPage|SignInPage|HomeShell)\.vue)/ },
  { name: 'pickers', test: /page-kit\/popups\/pickers\.ts/ },
  { name: 'search', test: /page-kit\/search\// },
  { name: 'shared-form', test: /shared-form|lay-over/ },
  { name: 'form', test: /page-kit\/form\//, minShareCount: 10 },
  { name: 'media', test: /src\/platform\/(media|apply-power)|state\/upload/ },
  { name: 'paged-list', test: /page-kit\/.*(PagedList|VirtualRows|selection|TickRow)/ },
  { name: 'wheels', test: /page-kit\/popups\/wheels\.ts/ },
  { name: 'record-form', test: /record-kit\/(form\/|choices)(?!.*place)/, minShareCount: 10 },
  { name: 'live', test: /network\/mqtt\/|sync-object|device-kit\/(?!index)[\w-]+\.ts/, minShareCount: 2 },
  { name: 'live-list', test: /device-kit\/list\/(LiveListPage|DeviceList|LiveCell|BinCell)/ },
  ...MALL_BUNDLES,
  { name: plainPartsOf, debugName: 'plain parts', minShareCount: 2, maxModuleSize: 3000 },
]

/** A route table lists hundreds of files, so a release leaves their names out. A development build keeps them. */
export const fileNameOf = ({ name }: Rolldown.PreRenderedChunk) =>
  process.env.NODE_ENV === 'production' && name !== 'rolldown-runtime'
    ? 'assets/[hash].js'
    : 'assets/[name]-[hash].js'

/** What is fetched alongside an `import()`. Naming the file itself, or the app, would only swell the route tables. */
export const fetchedAlongside = (file: string, imports: string[], { hostType }: { hostType: string }) =>
  hostType === 'js'
    ? imports.filter((name) => name !== file && !/\/(index|rolldown-runtime)-.{8}\.js/.test(name))
    : imports

/** Every icon of the set is one outline in a square of 24. */
export function compileIcon(svg: string, set: string, name: string) {
  const outline = /viewBox="0 0 24 24"[^>]*><path fill="currentColor" d="([^"]+)"\/><\/svg>/.exec(svg)?.[1]
  if (!outline) throw new Error(`The icon ${set}/${name} is not a single outline`)
  return `import { defineIcon } from '@/common/icon'\nexport default /* @__PURE__ */ defineIcon('${outline}')`
}

const ICON_COPY = /^\0icon-copy:(.+?)\|/

/** An icon weighs less than the request for it, so each file that imports one gets a copy of its own. */
export const iconsInPlace = (): Plugin => ({
  name: 'icons-in-place',
  apply: 'build',
  enforce: 'pre',
  resolveId: {
    filter: { id: /^~icons\// },
    async handler(source, importer = '') {
      const icon = await this.resolve(source, importer)
      return (
        icon && {
          id: `\0icon-copy:${icon.id}|${encodeURIComponent(importer).replace(/\W/g, '_')}`,
          moduleSideEffects: false,
        }
      )
    },
  },
  load: {
    filter: { id: ICON_COPY },
    async handler(id) {
      return (await this.load({ id: ICON_COPY.exec(id)?.[1] ?? id })).code
    },
  },
})

export const LICENSES = 'licenses.md'

/** Icons have become part of the files that use them, so the list of licences misses their set. */
export const iconLicense = (): Plugin => ({
  name: 'icon-license',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_options, bundle) {
      const licenses = bundle[LICENSES]
      if (licenses?.type !== 'asset') return
      const { name, author, license } = icons
      licenses.source += `
## ${name} (${license.spdx})

By ${author.name}, ${author.url}. The text of this license stands above, under echarts.
`
    },
  },
})

/** An address in a style sheet is read from the sheet's own folder, so such a sheet stays a file. */
const NAMES_A_FILE = /url\((?!["']?(data:|#))/

/** A fetched script brings its styles with it, and adds them after those of the scripts that it imports. */
export const stylesInScripts = (): Plugin => ({
  name: 'styles-in-scripts',
  apply: 'build',
  enforce: 'post',
  generateBundle(_options, bundle) {
    const chunks = Object.values(bundle).filter((file) => file.type === 'chunk')
    const uses = chunks.flatMap(({ viteMetadata }) => [...(viteMetadata?.importedCss ?? [])])
    for (const chunk of chunks) {
      const sheets = chunk.viteMetadata?.importedCss
      if (chunk.isEntry || !sheets) continue
      let styles = ''
      for (const name of sheets) {
        const sheet = bundle[name]
        if (sheet?.type !== 'asset' || uses.indexOf(name) !== uses.lastIndexOf(name)) continue
        const text = Buffer.from(sheet.source).toString()
        if (NAMES_A_FILE.test(text)) continue
        styles += text
        sheets.delete(name)
        delete bundle[name]
      }
      if (styles)
        chunk.code = `document.head.appendChild(document.createElement("style")).textContent=${JSON.stringify(styles)};${chunk.code}`
    }
  },
})

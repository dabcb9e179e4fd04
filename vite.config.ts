import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import icons from 'unplugin-icons/vite'
import { loadEnv, type Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import manifest from './package.json' with { type: 'json' }
import {
  BUNDLES,
  compileIcon,
  fetchedAlongside,
  fileNameOf,
  PURE_FUNCTIONS,
  iconLicense,
  iconsInPlace,
  LICENSES,
  stylesInScripts,
} from './scripts/bundling.ts'
import { OLDEST_ENGINES } from './scripts/oldest-engines.js'

const APP_ENTRY = '/src/app/main.ts'

/** The example's other values may be right as they are. */
const EXAMPLE_VALUE = /[/.]example\.com|^change-this$/

function requireSettings(mode: string) {
  const given = loadEnv(mode, import.meta.dirname)
  const names = readFileSync(new URL('.env.example', import.meta.url), 'utf8').match(/^VITE_\w+/gm) ?? []
  const isMissing = (value = '') => !value || (mode !== 'example' && EXAMPLE_VALUE.test(value))
  const missing = names.filter((name) => isMissing(given[name]))
  if (missing.length)
    throw new Error(`Missing, or still as in .env.example, which explains them: ${missing.join(', ')}`)
}

/** Sandbox builds start from another file, so a production build cannot contain the simulated phone. */
const startFrom = (entry: string): Plugin => ({
  name: 'start-from',
  transformIndexHtml: { order: 'pre', handler: (html) => html.replace(APP_ENTRY, entry) },
})

/** The picker's full list of styles has those of tabs and a carousel, which only a group of pickers draws. */
const stylesOf = (folder: string) => `vant/es/${folder}/${folder === 'picker' ? 'index.css' : 'style/index'}`

/** `import { Popup } from 'vant'` brings that component's styles along, and no others. */
const vantStyles = (): Plugin => ({
  name: 'vant-styles',
  enforce: 'post',
  transform: {
    filter: { id: { exclude: /node_modules/ }, code: /from ['"]vant['"]/ },
    handler(code) {
      const names = /import\s*\{([^}]*)\}\s*from ['"]vant['"]/.exec(code)?.[1]?.split(',') ?? []
      const folders = names
        .map((name) => name.trim().split(' ')[0]?.replace(/^show/, '') ?? '')
        .filter((name) => /^[A-Z]/.test(name))
        .map((name) => name.replace(/\B[A-Z]/g, '-$&').toLowerCase())
      return {
        code: code + folders.map((folder) => `\nimport '${stylesOf(folder)}'`).join(''),
        map: null,
      }
    },
  },
})

/** The mall is laid out in `rpx`, 750 to the width of the phone. */
const rpxUnit = {
  postcssPlugin: 'rpx-unit',
  Declaration(declaration: { value: string }) {
    declaration.value = declaration.value.replace(/(-?[\d.]+)rpx\b/g, 'calc($1 * var(--rpx))')
  },
}

/** Safari before 15.4 knows `overflow-wrap: anywhere` only under its older name. */
const wrapAnywhere = {
  postcssPlugin: 'wrap-anywhere',
  Declaration(declaration: { prop: string; value: string }) {
    if (declaration.prop === 'overflow-wrap' && declaration.value === 'anywhere')
      Object.assign(declaration, { prop: 'word-break', value: 'break-word' })
  },
}

/** Vant's icon font is large, falls back to a CDN, and is not used: icons are inline SVG. */
const withoutIconFont = {
  postcssPlugin: 'without-icon-font',
  AtRule: {
    'font-face'(rule: { toString(): string; remove(): void }) {
      if (rule.toString().includes('vant-icon')) rule.remove()
    },
  },
  Rule(rule: { selector: string; remove(): void }) {
    if (/^\.van-icon-[\w-]+:before$/.test(rule.selector)) rule.remove()
  },
}

export default defineConfig(({ mode }) => {
  const testing = mode === 'test'
  const sandbox = mode === 'sandbox'
  if (!testing) requireSettings(mode)
  return {
    base: './',
    cacheDir: '.cache/vite',
    plugins: [
      vue({ features: { optionsAPI: false } }),
      iconsInPlace(),
      iconLicense(),
      icons({ compiler: { compiler: compileIcon } }),
      !testing && vantStyles(),
      stylesInScripts(),
      sandbox && startFrom(process.env.APP_ENTRY ?? '/sandbox/phone/main.ts'),
    ],
    resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
    define: { 'import.meta.env.VITE_VERSION': JSON.stringify(manifest.version) },
    css: { postcss: { plugins: [rpxUnit, wrapAnywhere, withoutIconFont] } },
    build: {
      target: Object.entries(OLDEST_ENGINES).map(([engine, version]) => `${engine}${version}`),
      outDir: sandbox ? '.cache/sandbox' : 'dist',
      modulePreload: { resolveDependencies: fetchedAlongside },
      // The packages' licences ask for their texts in every copy, so the phone's project has this file too.
      license: { fileName: LICENSES },
      reportCompressedSize: false,
      chunkSizeWarningLimit: 700,
      rolldownOptions: {
        treeshake: { manualPureFunctions: PURE_FUNCTIONS },
        output: { chunkFileNames: fileNameOf, codeSplitting: { groups: BUNDLES } },
      },
    },
    test: {
      include: ['{src,sandbox,scripts}/**/*.test.ts'],
      environment: 'happy-dom',
      env: loadEnv('example', import.meta.dirname),
      restoreMocks: true,
      unstubGlobals: true,
    },
  }
})

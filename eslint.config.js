import js from '@eslint/js'
import vue from 'eslint-plugin-vue'
import typescript from 'typescript-eslint'
import { importDirection } from './scripts/import-direction.js'
import { noLateOpening } from './scripts/no-late-opening.js'
import { noNewerFeatures } from './scripts/no-newer-features.js'
import { usePalette, useTokens } from './scripts/use-tokens.js'
import { writesThroughSubmit } from './scripts/writes-through-submit.js'

/** A limit that is computed as a form is drawn refuses the new day when the form stays open overnight. */
const frozenLimit = (place) => ({
  selector: `${place} CallExpression[callee.name='today']`,
  message: "Write 'today' instead: the calendar reads it as it opens.",
})

export default typescript.config(
  { ignores: ['dist', '.cache', 'android', 'ios', 'test-results'] },
  js.configs.recommended,
  typescript.configs.recommended,
  vue.configs['flat/essential'],
  { files: ['**/*.vue'], languageOptions: { parserOptions: { parser: typescript.parser } } },
  {
    plugins: {
      halvessa: {
        rules: {
          'import-direction': importDirection,
          'no-late-opening': noLateOpening,
          'no-newer-features': noNewerFeatures,
          'use-palette': usePalette,
          'use-tokens': useTokens,
          'writes-through-submit': writesThroughSubmit,
        },
      },
    },
    rules: {
      'halvessa/import-direction': 'error',
      // The type checker knows better which globals exist.
      'no-undef': 'off',
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', ignoreRestSiblings: true }],
      'vue/block-order': ['error', { order: ['script', 'template', 'style'] }],
      'vue/html-button-has-type': 'error',
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
      'vue/no-undef-components': 'error',
      'vue/no-v-html': 'error',
      'no-restricted-syntax': ['error', frozenLimit('Property[key.name=/^(min|max)$/]')],
      'vue/no-restricted-syntax': ['error', frozenLimit('VAttribute[key.argument.name=/^(min|max)$/]')],
    },
  },
  {
    files: ['src/**'],
    rules: {
      'halvessa/no-late-opening': 'error',
      'halvessa/use-tokens': 'error',
      'halvessa/writes-through-submit': 'error',
      'no-console': ['error', { allow: ['warn', 'error'] }],
    },
  },
  {
    files: ['src/**'],
    // The mall's themes, designed pages and posters bring their own colours.
    ignores: ['**/*.test.ts', 'src/common/palette.ts', 'src/modules/mall/**'],
    rules: { 'halvessa/use-palette': 'error' },
  },
  {
    files: ['{src,sandbox/phone}/**'],
    ignores: ['**/*.test.ts', '**/stub-fetch.ts'],
    rules: { 'halvessa/no-newer-features': 'error' },
  },
)

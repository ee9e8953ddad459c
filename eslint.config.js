/*
 * Sets the lint rules and, through one import ban for each layer, the direction in which the
 * folders may depend on each other. The bans compare the text of an import with patterns, so a
 * relative import within a folder, such as `./bridge` in the engine, passes.
 */
import js from '@eslint/js'
import prettier from 'eslint-config-prettier'
import vue from 'eslint-plugin-vue'
import globals from 'globals'
import ts from 'typescript-eslint'

/** Keeps the arrows of the architecture pointing one way. */
const mayNotImport = (files, groups, message) => ({
  files,
  rules: { 'no-restricted-imports': ['error', { patterns: [{ group: groups, message }] }] },
})

/**
 * Order matters, as a later entry wins for the files it matches. A second `no-restricted-imports`
 * for the same files would replace the first instead of adding to it, so each layer lists its bans
 * in one call. The tests' exemption must follow the bans, and prettier comes last to switch off
 * formatting rules set above it.
 */
export default ts.config(
  { ignores: ['dist/**', 'node_modules/**', 'public/**'] },
  js.configs.recommended,
  ...ts.configs.recommended,
  ...vue.configs['flat/recommended'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
  },
  {
    languageOptions: { globals: { ...globals.browser, ...globals.node } },
    rules: {
      'no-undef': 'off',
      'no-console': 'off',
      'vue/multi-word-component-names': 'off',
      'vue/no-v-html': 'error',
      'vue/require-default-prop': 'off',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
    },
  },
  mayNotImport(
    ['flight-app/**'],
    ['**/host/**', '**/gateway/**', '**/hotel-app/**', '@hotel/*'],
    'The flight screens know the toolkit and the engine only.',
  ),
  mayNotImport(
    ['hotel-app/**'],
    ['**/host/**', '**/gateway/**', '**/flight-app/**', '@flight/*'],
    'The hotel screens know the toolkit and the engine only.',
  ),
  mayNotImport(
    ['toolkit/**'],
    ['**/host/**', '**/gateway/**', '**/flight-app/**', '**/hotel-app/**', '@flight/*', '@hotel/*'],
    'The toolkit knows the engine and neither app.',
  ),
  mayNotImport(
    ['engine/**', 'host/**', 'gateway/**'],
    [
      ...['**/host/**', '**/gateway/**', '**/flight-app/**', '**/hotel-app/**', '**/toolkit/**'],
      ...['@flight/*', '@hotel/*', '@toolkit/*'],
    ],
    'The surroundings of the screens know nothing of the apps, nor of each other.',
  ),
  // Clients are tried against the sample gateway.
  { files: ['**/*.test.ts'], rules: { 'no-restricted-imports': 'off' } },
  prettier,
)

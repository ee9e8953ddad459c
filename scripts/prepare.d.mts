/**
 * Types the helpers of prepare.mjs for TypeScript callers; `fail` never returns.
 */
export function fail(message: string): never
export function run(command: string, args: string[], env?: Record<string, string>): void
export function installPackages(): void
export function provideChromium(): Promise<string>

import type { HostModules } from './host-modules'

/** What the engine tells a page about the device and the host app that it runs in. */
export interface Environment {
  platform: 'android' | 'iOS' | 'Web'
  osName: string
  osVersion: string
  appName: string
  appVersion: string
  appEnv: string
  deviceID: string
  deviceModel: string
  /** In device pixels, as the height. */
  deviceWidth: number
  deviceHeight: number
}

export type HostMethod = (...args: unknown[]) => void

/** What a page instance lets its host reach. */
export interface PageInstance {
  receive(event: string, payload: unknown): void
  appear(): void
  disappear(): void
}

/** The host as a page instance finds it. `page` is always the window of the calling page. */
export interface HostBridge {
  readonly environment: Environment
  attach(page: Window, instance: PageInstance): void
  method(page: Window, module: keyof HostModules, name: string): HostMethod | undefined
  open(page: Window, address: string): void
  replace(page: Window, address: string): void
  close(page: Window): void
  /** The bundle address behind a route path of the web build. */
  resolveRoute(page: Window, path: string): string
  /** Goes on showing a toast whose page was left. */
  keepToast(message: string, milliseconds: number): void
}

declare global {
  interface Window {
    hostBridge?: HostBridge
  }
}

/** Nothing, when a page bundle is opened in a browser without its host. */
export const hostBridge = (): HostBridge | undefined =>
  typeof window === 'undefined' ? undefined : window.parent.hostBridge

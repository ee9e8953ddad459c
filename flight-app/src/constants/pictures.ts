const packaged = `${globalThis.location?.origin ?? ''}/flight-app/pages/images`

/** The pictures that differ between installations. */
export const pictureSettings = {
  /** Where the packaged `images` folder lies, without a slash at the end. Empty: beside the page bundles. */
  packagedFolder: '',
  appIcon: `${packaged}/logo.png`,
  appDownload: `${packaged}/banner@2x.jpg`,
  sample: `${packaged}/slider-default.jpg`,
}

declare module 'virtual:page-bundles' {
  const bundles: readonly import('../build/pages').PageBundle[]
  export default bundles
}

/**
 * Serves the three levels of a Chinese address (provinces, cities, districts) as lists with
 * numeric ids. Only the province code is stored; the ids of cities and districts come from their
 * position in the table, so a new entry belongs at the end of its list, or the ids after it shift.
 * A caller passes the id from one list to get the next one down.
 */
type Division = [code: number, name: string, cities: Record<string, string>]

/** Provinces with some of their cities, and the districts of each. */
const provinces: Division[] = [
  [11, '北京市', { 北京市: '东城区 西城区 朝阳区 丰台区 海淀区 通州区' }],
  [12, '天津市', { 天津市: '和平区 河东区 河西区 南开区 滨海新区' }],
  [13, '河北省', { 石家庄市: '长安区 桥西区 新华区', 唐山市: '路南区 路北区', 秦皇岛市: '海港区 北戴河区' }],
  [14, '山西省', { 太原市: '小店区 迎泽区 杏花岭区', 大同市: '平城区 云冈区' }],
  [15, '内蒙古自治区', { 呼和浩特市: '新城区 回民区 赛罕区', 包头市: '昆都仑区 青山区' }],
  [21, '辽宁省', { 沈阳市: '和平区 沈河区 皇姑区', 大连市: '中山区 西岗区 沙河口区' }],
  [22, '吉林省', { 长春市: '南关区 朝阳区 二道区', 吉林市: '昌邑区 船营区' }],
  [23, '黑龙江省', { 哈尔滨市: '道里区 南岗区 道外区', 齐齐哈尔市: '龙沙区 建华区' }],
  [31, '上海市', { 上海市: '黄浦区 徐汇区 长宁区 静安区 虹口区 浦东新区' }],
  [32, '江苏省', { 南京市: '玄武区 秦淮区 鼓楼区', 苏州市: '姑苏区 吴中区 虎丘区', 无锡市: '梁溪区 滨湖区' }],
  [
    33,
    '浙江省',
    { 杭州市: '上城区 拱墅区 西湖区 滨江区', 宁波市: '海曙区 江北区 鄞州区', 温州市: '鹿城区 瓯海区' },
  ],
  [34, '安徽省', { 合肥市: '瑶海区 庐阳区 蜀山区', 黄山市: '屯溪区 黄山区' }],
  [35, '福建省', { 福州市: '鼓楼区 台江区 仓山区', 厦门市: '思明区 湖里区 集美区' }],
  [36, '江西省', { 南昌市: '东湖区 西湖区 青山湖区', 赣州市: '章贡区 南康区' }],
  [37, '山东省', { 济南市: '历下区 市中区 槐荫区', 青岛市: '市南区 市北区 崂山区', 烟台市: '芝罘区 莱山区' }],
  [41, '河南省', { 郑州市: '中原区 二七区 金水区', 洛阳市: '老城区 西工区' }],
  [42, '湖北省', { 武汉市: '江岸区 江汉区 武昌区 洪山区', 宜昌市: '西陵区 伍家岗区' }],
  [43, '湖南省', { 长沙市: '芙蓉区 天心区 岳麓区', 张家界市: '永定区 武陵源区' }],
  [
    44,
    '广东省',
    { 广州市: '荔湾区 越秀区 海珠区 天河区', 深圳市: '罗湖区 福田区 南山区', 珠海市: '香洲区 斗门区' },
  ],
  [45, '广西壮族自治区', { 南宁市: '兴宁区 青秀区 江南区', 桂林市: '秀峰区 象山区 七星区' }],
  [46, '海南省', { 海口市: '秀英区 龙华区 美兰区', 三亚市: '海棠区 吉阳区 天涯区' }],
  [50, '重庆市', { 重庆市: '渝中区 江北区 沙坪坝区 南岸区' }],
  [51, '四川省', { 成都市: '锦江区 青羊区 武侯区 成华区', 绵阳市: '涪城区 游仙区' }],
  [52, '贵州省', { 贵阳市: '南明区 云岩区 观山湖区', 遵义市: '红花岗区 汇川区' }],
  [53, '云南省', { 昆明市: '五华区 盘龙区 官渡区', 丽江市: '古城区 玉龙县' }],
  [54, '西藏自治区', { 拉萨市: '城关区 堆龙德庆区' }],
  [61, '陕西省', { 西安市: '新城区 碑林区 莲湖区 雁塔区', 咸阳市: '秦都区 渭城区' }],
  [62, '甘肃省', { 兰州市: '城关区 七里河区', 天水市: '秦州区 麦积区' }],
  [63, '青海省', { 西宁市: '城东区 城中区 城西区' }],
  [64, '宁夏回族自治区', { 银川市: '兴庆区 金凤区 西夏区' }],
  [65, '新疆维吾尔自治区', { 乌鲁木齐市: '天山区 沙依巴克区 新市区' }],
]

/** Receipts are posted within the mainland, so these are known but not offered. */
const closedProvinces: Division[] = [
  [81, '香港特别行政区', {}],
  [82, '澳门特别行政区', {}],
]

/** Two digits each for the province, its city and the district, as in the official codes. */
const numbered = (names: string[], first: number, step: number) =>
  names.map((name, index) => ({ id: first + (index + 1) * step, name, status: 'ENABLED' }))

/**
 * The closed provinces follow the open ones and differ only in their status; having no cities,
 * they lead to empty lists.
 */
export const provinceList = () => [
  ...provinces.map(([code, name]) => ({ id: code * 10_000, name, status: 'ENABLED' })),
  ...closedProvinces.map(([code, name]) => ({ id: code * 10_000, name, status: 'DISABLED' })),
]

/**
 * Dropping the last four digits leaves the province code, so the id of a province or of a city
 * will do. An unknown or closed province gives no cities.
 */
const citiesOf = (id: number) => provinces.find(([code]) => code === Math.floor(id / 10_000))?.[2] ?? {}

/**
 * Expects a province id that ends in four zeros, as the numbers are added to it: 440000 gives
 * 440100, 440200 and 440300.
 */
export const cityList = (province: number) => numbered(Object.keys(citiesOf(province)), province, 100)

export function districtList(city: number) {
  // The middle two digits are the city's position counted from 1: 440300 gives 3, so index 2, 珠海市,
  // whose districts become 440301 and 440302. A province id gives index -1 and thus an empty list.
  const districts = Object.values(citiesOf(city))[(Math.floor(city / 100) % 100) - 1]
  return numbered(districts?.split(' ') ?? [], city, 1)
}

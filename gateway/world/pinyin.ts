/** The syllables, each before the characters that have it in the names of cities and airports. */
const syllables = `
  a阿 ai瑷埃爱艾 an安岸 ang昂 ao鳌澳奥 ba巴霸 bai白百拜 ban版阪班 bang邦 bao宝堡保包 bei北贝卑 ben奔本
  bi毕庇比彼 bian边 bin滨宾槟 bo波泊博勃伯柏 bu布部卜不 cang沧 cao曹 chang长昌常 chao潮朝 che彻
  cheng成城承 chi池赤 chong重充冲崇 chu楚 chuan川 chun春 ci茨 cun村 da大达答 dai戴岱 dan丹郸 dang当
  dao岛稻 de德得的 deng登 di堤迪地第底 dian典 die迭 ding定丁 dong东洞 du都杜 dun敦顿 duo多 e鄂 en恩
  er尔洱儿耳 fa法 fan番 fang放 fei肥飞菲费非 feng凤峰 fo佛 fu府福阜釜富夫伏符 ga嘎 gai盖 gan赣甘干
  gang港冈 gao高 ge格哥各戈 gen根 gong贡 gou沟 gu固古谷 gua瓜 guan观关馆 guang广光 gui贵桂 guo果国 ha哈
  hai海 han汉邯函汗翰罕 hang杭 hao浩 he河合和荷赫何 hei黑 heng衡 hong虹红 hou后 hu呼湖胡 hua花化华
  huai淮怀 huang黄凰煌皇幌 hui惠珲会 huo霍 ji济集吉基及矶 jia嘉家佳加甲迦 jian健 jiang江姜 jiao胶郊交
  jie揭界节捷杰 jin津金晋锦 jing京井景静 jiu九旧 ka喀卡 kai开凯 kan坎 ke克科可 ken肯 kou口 ku库 kun昆 la拉
  lai莱徕赖 lan兰蓝 lang浪廊琅 lao老 le乐勒 lei累雷 li栎丽利理里梨厘粒立黎李 lian连涟莲 liang两粮良 liao辽
  lie列 lin林临琳 ling灵 liu流刘柳 long龙隆 lu禄鲁路泸鹿卢陆 lun伦 luo洛罗 lv律 ma马玛 mai迈麦买 man满曼
  mang芒 mao茅毛 mei美梅 men门 meng孟蒙 mi密米 mian绵棉 ming明名 mo莫漠默摩墨 mu木牡穆姆慕 na纳那拿
  nai乃奈 nan南楠 nei内 ni泥尼 ning宁 niu牛纽 nu努 nuo诺 nv女 pa帕 pai排 pan攀 pei佩 peng蓬彭 pi皮
  ping平坪 po坡珀 pu浦普 qi崎齐启旗奇 qian千 qiang墙 qiao桥乔 qin秦琴 qing庆青清 qiong琼 qiu邱求 quan泉
  rao饶 re热 ren仁 ri日 rui瑞 sa萨洒 sai塞赛 san三 se色 sen森 sha沙 shan山汕杉 shang上 shao韶 she社舌
  shen深沈 sheng胜绳圣盛 shi石施十市什士世史 shou首 shu树 shuang双 shui水 shuo硕 si思斯泗 song松 su宿苏素
  sui岁 suo索 ta塔他 tai太台泰 tan潭坦檀 tang唐塘 tao桃 te特 teng腾 ti提 tian天田 ting汀 tong通铜同 tou头
  tu图吐突途 tun屯 tuo陀驼托 wa瓦 wan湾万 wang王 wei威维未 wen温文 wo沃渥 wu武乌吴无芜五屋务伍
  xi西锡溪希悉 xia厦峡霞夏 xian咸仙县岘暹 xiang襄香象 xiao萧小肖 xie谢 xin新信辛 xing兴 xiong雄 xiu休
  xu圩徐许 xuan宣 xun逊 ya亚芽雅鸦 yan烟盐堰延 yang阳扬洋仰 yao遥 ye液掖耶也叶 yi义沂宜仪伊依夷一易
  yin银音 ying营英 yu榆峪玉羽 yuan原源远园 yue岳月约 yun云运 ze则 zha札扎 zhai寨 zhan湛 zhang张樟 zhao照昭
  zhen圳镇 zheng郑正 zhi芷枝治芝志 zhong中 zhou州周舟洲 zhu珠柱朱 zhuang庄 zi子字兹 zun遵
`

/**
 * Turns the table round, from a syllable with its characters to a character with its syllable.
 * Each character gets one reading here; if it stood under two syllables, the later entry would
 * win.
 */
const readings = new Map(
  syllables
    .trim()
    .split(/\s+/)
    .flatMap((entry) => {
      // The Latin letters at the start are the syllable and the rest are its characters: `bei北贝卑`
      // gives `bei` and `北贝卑`. An entry of another shape falls back to empty strings and adds
      // nothing.
      const [, syllable = '', characters = ''] = /^([a-z]+)(.+)$/.exec(entry) ?? []
      return [...characters].map((character): [string, string] => [character, syllable])
    }),
)

export interface Pinyin {
  full: string
  /**
   * The first letter of each syllable, and only one even for zh, ch or sh: 郑州 has `zhengzhou` in
   * full and `zz` here.
   */
  initials: string
}

export function pinyinOf(name: string): Pinyin {
  // Characters without a reading, such as Latin letters or digits, are dropped rather than kept. A
  // name made only of those gives two empty strings, which no typed text matches in the search. A
  // new city or airport name therefore needs its characters in the table to be found by pinyin.
  const read = [...name].flatMap((character) => readings.get(character) ?? [])
  return { full: read.join(''), initials: read.map((syllable) => syllable[0]).join('') }
}

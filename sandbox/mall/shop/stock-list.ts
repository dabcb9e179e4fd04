// What the shop sells. `products.ts` makes the records from these lines.
import { ProductTypeEnum } from '@/common/mall-codes'
import type { Ware } from '../pictures/wares'

/**
 * The last member of a row, left out altogether where nothing applies, as in row 9, so a reader
 * has to cope with a missing object as well as missing fields. Where `steps` is given it has one
 * entry fewer than the first attribute has options, because the first option sells at the row's
 * own price. Row 5 costs 428 at 60kg and has steps 1.3 and 1.6, so 100kg costs 556.4 and 140kg
 * costs 684.8. Row 18 has three sizes and no steps.
 */
interface Extras {
  /** The price of each further option of the first attribute, as a multiple of the first's. */
  steps?: number[]
  /** Paid members pay less. */
  member?: boolean
  /**
   * One short tag for each product at most. The rows use 自营, 热卖 and 新品, and 自营 stands only on
   * goods of shop 1.
   */
  label?: string
  /**
   * Rows 28 and 111 set this, both to 0. Zero is a real value here and differs from a missing one,
   * so a default has to be filled in with `??`; with `||` the sold-out goods would get the default
   * count.
   */
  stock?: number
  /**
   * A member of `ProductTypeEnum`, though typed as a plain number, so the compiler does not catch
   * a number outside the enum. Rows 33 to 36 and 101 to 111 set it.
   */
  type?: number
  /**
   * The price in points, which stands beside the money price in `price`. Row 101 asks 800 points
   * and no money, row 103 asks 1200 points and 29.9. Each `Integral` row has it and no other row
   * does, but the type does not tie the two together, so a new row must set both.
   */
  redeemIntegral?: number
  /**
   * Given by rows 35 and 36 only, as 1 and 2. Both are `CardPassword` goods.
   */
  systemFormId?: number
}

/**
 * A tuple, so the position alone gives a value its meaning. The first three are all numbers, and
 * swapping the shop and the category would still compile. Ids must stay unique; 1 to 36 are sold
 * for money and 101 to 111 for points. Blanks, colons and slashes part the strings, so an
 * attribute or option can hold none of them. Row 11 reads as two attributes, 尺寸 and 电压, with two
 * options each, which makes four combinations; its single step belongs to 尺寸. The type of `ware`
 * demands the `#` and both blanks but does not check the colour's digits.
 */
type Line = [
  id: number,
  merId: number,
  categoryId: number,
  name: string,
  price: number,
  /** "form colour label" */
  ware: `${Ware['form']} #${string} ${string}`,
  /** Three, parted by blanks. */
  features: string,
  /** "attribute:option/option", parted by blanks. */
  attributes: string,
  extras?: Extras,
]

/**
 * Taken out of the enum so that a row can name its type in one word. This must stay above the
 * list, since the rows read these constants while the array is being built, and a `const` read
 * before its line has run throws.
 */
const { Integral, Fictitious, CloudDrive, CardPassword } = ProductTypeEnum

// prettier-ignore
export const STOCK_LIST: Line[] = [
  [1, 1, 111, '青禾乳猪教槽料 7日龄至断奶 高消化易开口', 168, 'sack #e8583a 乳猪教槽料', '诱食性好 减少腹泻 断奶不掉膘', '规格:20kg/40kg 形态:粉料/颗粒', { steps: [1.9], member: true, label: '自营' }],
  [2, 4, 321, '仔猪保温灯 防水防爆 两档调温 含灯泡', 36.8, 'lamp #d9402f 保温灯', '升温快 防水防爆 两档调温', '功率:175W/250W', { steps: [1.15], label: '热卖' }],
  [3, 3, 221, '戊二醛癸甲溴铵消毒液 猪舍车辆带畜消毒', 89, 'canister #2a82e4 戊二醛', '广谱杀菌 低温有效 刺激性小', '规格:5L/10L', { steps: [1.8], member: true }],
  [4, 2, 112, '金穗育肥猪配合饲料 60kg至出栏 长势快', 132, 'sack #e59a1c 育肥猪料', '料肉比低 皮红毛亮 提前出栏', '规格:40kg', { member: true, label: '热卖' }],
  [5, 4, 311, '干湿两用自动下料槽 加厚不锈钢底盘', 428, 'feeder #f0b01e 干湿料槽', '省料防拱 下料可调 清洗方便', '容量:60kg/100kg/140kg', { steps: [1.3, 1.6] }],
  [6, 5, 411, '兽用连续注射器 剂量可调 可高温消毒', 58, 'syringe #14a3a3 连续注射', '剂量精准 单手操作 配件齐全', '规格:2ml/5ml', { steps: [1.2] }],
  [7, 3, 211, '头孢噻呋注射液 兽用 呼吸道感染', 45, 'vial #2f6fd0 头孢噻呋', '起效快 通针性好 冷链发货', '规格:50ml/100ml', { steps: [1.8], member: true }],
  [8, 1, 113, '青禾哺乳母猪料 高能高蛋白 奶水足', 156, 'sack #d6487e 哺乳母猪料', '奶水充足 少掉膘 发情整齐', '规格:40kg', { member: true, label: '自营' }],
  [9, 5, 421, '猪用耳标 激光打码 100套装', 32, 'tags #f7c928 种猪耳标', '不易脱落 字迹清晰 可定制', '颜色:黄色/橙色/绿色'],
  [10, 2, 122, '复合电解多维 转群免疫抗应激', 18.5, 'pouch #f07f2a 电解多维', '全水溶 抗应激 补充体能', '规格:500g/1kg', { steps: [1.8] }],
  [11, 4, 322, '镀锌板负压风机 猪舍通风降温 纯铜电机', 680, 'fan #4fa3e0 负压风机', '风量大 噪音低 纯铜电机', '尺寸:1060型/1380型 电压:220V/380V', { steps: [1.25] }],
  [12, 1, 111, '青禾保育猪配合饲料 断奶至25kg', 148, 'sack #2f9e5b 保育猪料', '过渡平稳 采食量高 均匀度好', '规格:40kg', { label: '自营' }],
  [13, 5, 412, '便携式兽用B超测孕仪 高清防水探头', 2380, 'meter #3d7fd9 B超测孕仪', '21天可测 续航6小时 整机防水', '配置:标准版/背膘版', { steps: [1.35], member: true, label: '新品' }],
  [14, 3, 212, '阿莫西林可溶性粉 10% 饮水拌料两用', 26, 'pouch #3aa6a0 阿莫西林', '溶解快 适口性好 含量足', '规格:500g'],
  [15, 4, 312, '304不锈钢饮水碗 节水防溅 含铜嘴', 24.9, 'bowl #3d9be0 节水饮水碗', '节水防溅 加厚碗体 安装简单', '型号:小号/中号/大号', { steps: [1.3, 1.6] }],
  [16, 2, 121, '4%生长育肥猪复合预混料 自配料专用', 96, 'sack #7a5cd6 4%预混料', '配比简单 微量均衡 降低成本', '规格:20kg', { member: true }],
  [17, 3, 221, '过硫酸氢钾复合盐消毒粉 饮水环境两用', 68, 'tub #d6487e 过硫酸氢钾', '快速溶解 可带畜用 无残留', '规格:1kg/5kg', { steps: [4.4], label: '热卖' }],
  [18, 1, 423, '高筒防滑工作靴 耐酸碱 猪场专用', 42, 'boots #2f9e5b 防滑', '牛筋厚底 耐酸碱 易冲洗', '尺码:39/41/43'],
  [19, 2, 113, '金穗妊娠母猪料 高纤维 防便秘', 138, 'sack #2a82e4 妊娠母猪料', '膘情稳定 预防便秘 初生重大', '规格:40kg'],
  [20, 3, 222, '猪瘟抗体快速检测卡 20份装', 120, 'carton #14a3a3 抗体检测卡', '操作简单 快速判读 常温保存', '规格:20份/50份', { steps: [2.3] }],
  [21, 4, 321, '猪舍智能温控器 多路风机联动 超温报警', 298, 'meter #e2563b 智能温控', '自动启停 超温报警 断电记忆', '路数:4路/8路', { steps: [1.5], label: '新品' }],
  [22, 2, 122, '霉菌毒素吸附剂 改性蒙脱石', 115, 'tub #8a6a3b 脱霉剂', '吸附力强 保肝护肠 用量省', '规格:10kg'],
  [23, 3, 211, '右旋糖酐铁注射液 仔猪补铁', 22, 'vial #c2452d 右旋糖酐铁', '吸收快 预防贫血 应激小', '规格:100ml'],
  [24, 5, 422, '一次性猪用输精管 海绵头 100支', 35, 'carton #d6487e 输精管', '独立包装 柔软防流 无菌处理', '类型:常规/深部', { steps: [2] }],
  [25, 1, 111, '仔猪代乳粉 弱仔多仔补奶', 128, 'tub #3d9be0 代乳粉', '接近母乳 温水即溶 提高成活', '规格:5kg', { member: true, label: '自营' }],
  [26, 3, 221, '聚维酮碘溶液 10% 断脐伤口消毒', 19.8, 'bottle #a9552a 聚维酮碘', '温和不刺激 杀菌持久 用途广', '规格:500ml/1L', { steps: [1.8] }],
  [27, 4, 311, '仔猪补料槽 加厚防翻 可固定漏缝板', 16, 'feeder #e2563b 补料槽', '防翻防踩 圆角护嘴 好清洗', '型号:小号/大号', { steps: [1.4] }],
  [28, 3, 212, '伊维菌素预混剂 体内外驱虫', 29, 'pouch #7a5cd6 伊维菌素', '内外同驱 拌料方便 孕畜可用', '规格:1kg', { stock: 0 }],
  [29, 2, 122, '液体酸化剂 净化水线 调理肠道', 76, 'canister #58b04a 酸化剂', '净化水线 改善消化 不伤管路', '规格:5L'],
  [30, 5, 412, '兽用电子体温计 10秒速测 软头', 28, 'meter #14a3a3 体温计', '10秒速测 软头防伤 大屏显示', '规格:单支'],
  [31, 1, 423, '一次性连体防护服 进场隔离 10件装', 49, 'carton #2a82e4 防护服', '透气防水 连帽连体 独立包装', '尺码:L/XL/XXL'],
  [32, 1, 122, '复合益生菌口服液 调理仔猪肠道', 39.9, 'bottle #2f9e5b 益生菌', '活菌量高 减少腹泻 饮水即用', '规格:1L', { member: true }],
  [33, 6, 511, '批次化生产管理实战课 12节', 199, 'screen #7a5cd6 批次化生产', '名师主讲 随到随学 附赠表格', '版本:单人版/全场版', { steps: [3], type: Fictitious }],
  [34, 6, 511, '猪场标准作业手册 电子资料包', 49, 'screen #2a82e4 作业手册', '即买即得 持续更新 可打印', '版本:电子版', { type: CloudDrive }],
  [35, 6, 512, '料塔物联网流量年卡 卡密自动发货', 60, 'card #2f6fd0 物联网年卡', '自动发货 全国通用 即充即用', '时长:1年/3年', { steps: [2.5], type: CardPassword, systemFormId: 1 }],
  [36, 6, 512, '兽医远程问诊服务卡 10次', 300, 'card #c9922e 远程问诊卡', '执业兽医 视频问诊 一年有效', '次数:10次', { type: CardPassword, systemFormId: 2 }],
  [101, 1, 423, '青禾定制不锈钢保温杯 500ml', 0, 'flask #2f9e5b 青禾', '长效保温 食品级钢 防漏杯盖', '颜色:青禾绿', { type: Integral, redeemIntegral: 800 }],
  [102, 1, 423, '加厚丁腈手套 100只装', 0, 'carton #3d7fd9 丁腈手套', '加厚耐用 麻面防滑 无粉', '尺码:M/L', { type: Integral, redeemIntegral: 500 }],
  [103, 1, 412, '红外测温枪 非接触式', 29.9, 'meter #f0b01e 红外测温', '一秒测温 高温提醒 背光屏', '规格:单支', { type: Integral, redeemIntegral: 1200 }],
  [104, 1, 122, '电解多维体验装 200g', 0, 'pouch #e8583a 电解多维', '全水溶 抗应激 补充体能', '规格:200g', { type: Integral, redeemIntegral: 200 }],
  [105, 1, 423, '轻便短筒防滑雨靴', 9.9, 'boots #3d7fd9 轻便', '轻便防滑 耐磨 易冲洗', '尺码:40/42', { type: Integral, redeemIntegral: 600 }],
  [106, 1, 221, '免洗手消毒凝胶 500ml', 0, 'bottle #14a3a3 免洗凝胶', '速干免洗 温和护手 按压瓶', '规格:500ml', { type: Integral, redeemIntegral: 300 }],
  [107, 1, 423, '一次性防护鞋套 50只装', 0, 'carton #14a3a3 鞋套', '加厚防滑 高筒 弹力收口', '规格:50只', { type: Integral, redeemIntegral: 350 }],
  [108, 1, 122, '葡萄糖粉体验装 500g', 0, 'pouch #f0b01e 葡萄糖', '全水溶 快速供能 转群可用', '规格:500g', { type: Integral, redeemIntegral: 260 }],
  [109, 1, 412, '猪舍温湿度计', 0, 'meter #2f9e5b 温湿度', '大屏显示 可挂可立 高低温记录', '规格:单支', { type: Integral, redeemIntegral: 900 }],
  [110, 1, 221, '碘伏消毒液 500ml', 0, 'bottle #b5651d 碘伏', '断脐可用 温和 喷涂两用', '规格:500ml', { type: Integral, redeemIntegral: 400 }],
  [111, 1, 423, '青禾定制保温壶 1.5L', 19.9, 'flask #e8583a 青禾', '大容量 长效保温 便携提手', '颜色:丰收红', { type: Integral, redeemIntegral: 1800, stock: 0 }],
]

/**
 * What the columns of bills are called, by what they hold. The earlier name wins, wherever it stands in
 * the file. English names are written small and without blanks.
 */
const NAMES = {
  date: `交易时间 交易创建时间 付款时间 交易日期 记账日期 发生时间 日期 时间 交易日 记账日 支付时间 入账日期
    入账时间 完成时间 消费日期 消费时间 创建时间 下单时间 transactiondate transdate date datetime bookingdate postingdate posteddate valuedate time`,
  amount: `金额(元) 金额（元） 发生金额 交易金额 收支金额 金额 发生额 交易额 支付金额 实付金额 订单金额 消费金额 入账金额
    记账金额 人民币金额 交易金额人民币 amount transactionamount`,
  direction: `收/支 收支 收/支类型 收支类型 收支标志 收支方向 收付标志 资金方向 资金流向 借贷标志 借贷标识 借贷方向
    借贷 借/贷 debit/credit dr/cr direction`,
  category: '交易分类 交易类型 分类 类型 category transactiontype type',
  merchant: `交易对方 对方 商户名称 商户 对方户名 对方名称 对方姓名 对方账户名 对方账户名称 对方账号与户名 对手信息
    交易对手 交易对象 收款方 收款人 商家 商家名称 交易商户 交易地点 交易场所 merchant payee counterparty`,
  product: `商品说明 商品名称 商品 摘要 用途 交易摘要 业务摘要 交易说明 交易描述 商品信息 订单标题 说明 description details
    particulars narrative transactiondetails transactiondescription`,
  status: '交易状态 当前状态 状态 订单状态 支付状态 status state',
  tradeNo: '交易订单号 交易单号 订单号 交易号 商户单号',
  remark: '备注 附言 交易附言 交易备注 留言 memo note notes remark remarks',
  /** Money that went out and money that came in may have a column each. */
  paid: `支出金额 支出 记账金额(支出) 交易金额(支出) 借方发生额(支出) 借方发生额 借方金额 借方 转出金额 转出 支取金额
    支取 付出 debit debitamount moneyout paidout withdrawal withdrawals`,
  received: `收入金额 收入 记账金额(收入) 交易金额(收入) 贷方发生额(收入) 贷方发生额 贷方金额 贷方 转入金额 转入
    存入金额 存入 credit creditamount moneyin paidin deposit deposits`,
  balance: '账户余额 余额 交易后余额 交易余额 本次余额 balance',
  refunded: '成功退款 退款金额 已退款金额',
  currency: `币种 交易币种 交易货币 货币 币别 货币代码 账户币种 currency currencycode transactioncurrency
    accountcurrency`,
  /** What a payment in foreign money came to in yuan. */
  inYuan: `人民币金额 折人民币金额 折合人民币 折合人民币金额 交易金额人民币 cnyamount amountcny amount(cny) amountincny
    amountinyuan inyuan incny yuan yuanvalue`,
  /** And what the account was charged for it, in its own money. */
  settled: '入账金额 记账金额 结算金额 settlementamount billingamount',
  settledCurrency:
    '入账币种 记账币种 结算币种 账户币种 settlementcurrency billingcurrency accountcurrency',
};

export type Column = keyof typeof NAMES;
export const COLUMNS = Object.keys(NAMES) as Column[];

const namesOf = (column: Column) => NAMES[column].split(/\s+/);

/** What may stand behind a name and changes nothing about it, as a foreign currency would. */
const ASIDE = /[(（][-+]?(人民币|cny|rmb|¥)?元?[)）]$|(?<=[一-鿿])[a-z/.&]+$/;

export const normHeader = (cell?: string | null) => (cell ?? '').replace(/\s/g, '');

/** All columns of a header that hold something, the best name first. */
export function colsOf(header: readonly string[], column: Column): number[] {
  const cells = header.map((cell) => cell.toLowerCase());
  const plain = cells.map((cell) => cell.replace(ASIDE, ''));
  const found = [cells, plain].flatMap((names) =>
    namesOf(column).map((name) => names.indexOf(name)),
  );
  return [...new Set(found)].filter((index) => index >= 0);
}

/** The column of a header, cleaned by `normHeader`, that holds something; -1 when there is none. */
export const colOf = (header: readonly string[], column: Column) => colsOf(header, column)[0] ?? -1;

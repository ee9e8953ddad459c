const ZH = {
  sign_up_tips: '没有账号？注册一个',
  sign_in_tips: '已有账号？去登录',
  sign_up_have_account: '该账号已注册，去登录 >',
  sign_in_account_lock: '帐号异常，请联系客服',
  sign_in_account_wrong: '该帐号无效，请重新输入',
  sign_in_not_phone: '该号码无效，请重新输入',
  sign_in_not_account: '该账号还未注册，去注册 >',
  sign_in_not_password: '您还未设置密码',
  sign_in_code_wrong: '验证码错误',
  sign_in_password_wrong: '密码错误',
}

const EN = {
  sign_up_tips: 'New here? Sign up',
  sign_in_tips: 'Have an account? Sign in',
  sign_up_have_account: 'Account has existed, Log in >',
  sign_in_account_lock: 'Account abnormal, please contact customer service',
  sign_in_account_wrong: 'Email or phone format error',
  sign_in_not_phone: 'Mobile number is not registered yet',
  sign_in_not_account: 'Mobile number or E-mail is not registered yet. Sign up >',
  sign_in_not_password: 'Password not set yet',
  sign_in_code_wrong: 'Wrong validation code',
  sign_in_password_wrong: 'Your password is incorrect',
}

export default { ZH, EN }

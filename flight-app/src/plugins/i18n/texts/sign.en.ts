export default {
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

export { verify, type CaptchaTransport } from './captcha/verify'
export { newPasswordProblem, passesChecks, phoneProblem } from './credentials/checks'
export { default as FormSmsCode } from './credentials/FormSmsCode.vue'
export { default as PasswordValidator } from './credentials/PasswordValidator.vue'

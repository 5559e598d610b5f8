/**
 * Settings that `.env.example` marks as secret. Browser builds don't include them, because anybody
 * could read them there.
 */
export const secretKeys = {
  mindboxSecretKeyAndroid: process.env.EXPO_PUBLIC_MINDBOX_SECRET_KEY_ANDROID || '',
  mindboxSecretKeyIos: process.env.EXPO_PUBLIC_MINDBOX_SECRET_KEY_IOS || '',
  mailruPrivateKey: process.env.EXPO_PUBLIC_MAILRU_PRIVATE_KEY || '',
  okApplicationKey: process.env.EXPO_PUBLIC_OK_APPLICATION_KEY || '',
  okClientSecret: process.env.EXPO_PUBLIC_OK_CLIENT_SECRET || '',
  sberPayApiKey: process.env.EXPO_PUBLIC_SBER_PAY_API_KEY || '',
  sberPayMerchant: process.env.EXPO_PUBLIC_SBER_PAY_MERCHANT || '',
};

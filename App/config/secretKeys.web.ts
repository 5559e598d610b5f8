/*
 * Mirrors the shape of the native keys, so a missing key fails type checking.
 */
import type {secretKeys as nativeKeys} from './secretKeys';

export const secretKeys: typeof nativeKeys = {
  mindboxSecretKeyAndroid: '',
  mindboxSecretKeyIos: '',
  mailruPrivateKey: '',
  okApplicationKey: '',
  okClientSecret: '',
  sberPayApiKey: '',
  sberPayMerchant: '',
};

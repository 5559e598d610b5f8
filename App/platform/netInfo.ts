export {
  addEventListener as subscribeToNetwork,
  fetch as getNetwork,
} from '@react-native-community/netinfo';

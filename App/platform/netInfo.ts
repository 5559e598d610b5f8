export {
  addEventListener as followNetwork,
  fetch as getNetwork,
} from '@react-native-community/netinfo';

export {addEventListener, fetch} from '@react-native-community/netinfo';

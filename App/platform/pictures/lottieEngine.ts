import {setWasmUrl} from '@lottiefiles/dotlottie-react';
import LottieView from 'lottie-react-native';

// The player's engine lies beside the app's pages.
setWasmUrl('/dotlottie-player.wasm');

export default LottieView;

import {setWasmUrl} from '@lottiefiles/dotlottie-react';
import LottieView from 'lottie-react-native';

// Load the player's WebAssembly file from the app's own host instead of the library's CDN.
setWasmUrl('/dotlottie-player.wasm');

export default LottieView;

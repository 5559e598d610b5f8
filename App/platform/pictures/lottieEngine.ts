import {setWasmUrl} from '@lottiefiles/dotlottie-react';
import LottieView from 'lottie-react-native';

// The player's WebAssembly file is on the app's own host.
setWasmUrl('/dotlottie-player.wasm');

export default LottieView;

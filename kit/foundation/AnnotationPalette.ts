/** The emoji offered as icons of a label, in the order in which they are shown. */
export const ANNOTATION_EMOJIS: readonly string[] = [
  // Devices, media and instruments
  "📱 📲 ☎️ 📞 📟 📠 🔋 🔌 💻 🖥️ 🖨️ ⌨️ 🖱️ 🖲️ 💽 💾 💿 📀 🎥 🎞️ 📽️ 📺 📷 📸 📹 📼",
  "📻 🎙️ 🎚️ 🎛️ 🎧 🎹 🎸 🎺 🎻 🥁 🕯️ 💡 🔦 🏮 🔍 🔎 ⌚ ⏰ ⏱️ ⏲️ 🕰️",
  // Money, mail, writing and office
  "💰 💴 💵 💶 💷 💸 💳 🧾 💹 💲 💱",
  "✉️ 📧 📨 📩 📤 📥 📦 📫 📪 📬 📭",
  "✏️ ✒️ 🖋️ 🖊️ 🖌️ 🖍️ 📝 💼 📁 📂 🗂️ 📅 📆 🗒️ 🗓️ 📇 📈 📉 📊 📋 📌 📍 📎 🖇️ 📏 📐 ✂️ 🗃️ 🗄️",
  // Locks, tools and weapons, science and medicine, household
  "🔒 🔓 🔏 🔐 🔑 🗝️",
  "🔨 🪓 ⛏️ ⚒️ 🛠️ 🔧 🔩 ⚙️ 🗜️ ⚖️ 🔗 ⛓️ 🧰 🧲 🗡️ ⚔️ 💣 🏹 🛡️ 🔫",
  "⚗️ 🧪 🧫 🧬 🔬 🔭 📡 💉 🩸 💊 🩹 🩺",
  "🚪 🛏️ 🛋️ 🪑 🚽 🚿 🛁 🧹 🧺",
  // Letters, paper and books
  "✉️ 📧 📨 📩 📤 📥 📦 📫 📝 📁 📂 📅 📆 📇 📋 📈 📊 📕 📖 📗 📘 📙 📚 📓 📃 📜 📰",
  // Celebrations, and the devices once more
  "🎃 🎄 🎆 🎇 🧨 ✨ 🎈 🎉 🎊 🎋 🎍 🎎 🎏 🎐 🎑 🧧 🎀 🎁 🎗️ 🎟️ 🎫 🎖️ 🏆 🏅 🥇 🥈",
  "💻 📱 🔋 🔌 🖥️ 🖨️ ⌨️ 🖱️",
  // Clothing, fishing, drinks, food, art
  "👓 🕶️ 🥽 🥼 👔 👕 👖 🧣 🧤 🧥 🧦 👗 👘 👙 👚 👛 👜 👝 🎒 👞 👟 👠 👡 👢 👑",
  "🎣",
  "🍼 🥛 ☕ 🍵 🍶 🍾 🍷 🍸 🍺",
  "🍇 🍈 🍉 🍊 🍋 🍌 🍍 🥭 🍎 🍐 🍑 🍒 🍓 🥝 🍅 🥥 🥑 🍆 🥔 🥕 🌽 🌶️ 🥒 🥬 🥦 🧄 🧅 🍄 🥜 🌰",
  "🍞 🥐 🥖 🥨 🥯 🥞 🧇 🧀 🍖 🍗 🥩 🥓 🍔 🍟 🍕 🌭 🥪 🌮 🌯 🥚",
  "🎨",
].flatMap((group) => group.split(" "));

/** The background colours offered for a label. */
export const ANNOTATION_COLOURS: readonly string[] = [
  "#d73964 #d23440 #db643a #e88334 #e2a71e #e25241 #d0da59 #4053ae #70b949 #73564a",
  "#67ab5a #8f36aa #f6c244 #52b9d0 #4595ec #009688 #5abeA7 #4a97e4 #2d68cd #9946c7",
  "#d9639e #6d6f74 #939287 #868ea3 #2f4f4f #00ced1 #ff00ff #6495ed #ff1493 #ffdab9",
].flatMap((group) => group.split(" "));

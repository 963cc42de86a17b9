const toAddress = (file: string) => (typeof __staticToCdn === 'function' ? __staticToCdn(file) : file)

type Picture = 'frame' | 'emblem' | 'wheel' | 'hourglass' | 'prize' | 'pointer' | 'hub' | 'rim'

export const getWheelPicture = (name: Picture) => toAddress(`wheels/${name}.svg`)

export const getWheelSound = (name: 'spin' | 'win') => toAddress(`sounds/wheel-${name}.wav`)
